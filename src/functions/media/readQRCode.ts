import { readCode } from './readCode';

export const callableReadQRCode = readCode('onQRCodeRead');
