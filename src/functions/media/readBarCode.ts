import { readCode } from './readCode';

export const callableReadBarCode = readCode('onBarCodeRead');
