import { deviceInfo } from '@/shell/platform/deviceInfo';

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
