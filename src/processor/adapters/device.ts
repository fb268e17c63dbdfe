import { copyText } from '@/shell/platform/clipboard';
import { deviceInfo } from '@/shell/platform/deviceInfo';
import { resizePicture } from '@/shell/platform/images';
import { printDocument } from '@/shell/platform/print';
import { getWindowSize } from '@/shell/platform/windowSize';

const known = <T>(read: () => T) => ({ status: () => true, function: read });

export const deviceGetters = {
  getBuildId: known(deviceInfo.getBuildId),
  getBatteryLevel: known(deviceInfo.getBatteryLevel),
  getBrand: known(deviceInfo.getBrand),
  getBuildNumber: known(deviceInfo.getBuildNumber),
  getCarrier: known(deviceInfo.getCarrier),
  getDeviceId: known(deviceInfo.getDeviceId),
  getUniqueId: known(deviceInfo.getUniqueId),
};

export const getScreenDimentions = getWindowSize;
export const onCopy = copyText;
export const openPdfToPrint = printDocument;

interface ResizeRequest {
  path: string;
  width: number;
  height: number;
}

export const resizeImage = ({ path, width, height }: ResizeRequest) =>
  resizePicture({
    uri: path,
    width,
    height,
    format: 'PNG',
    quality: 100,
    rotation: 0,
    mode: 'cover',
  });
