import { deviceInfo } from '@/shell/platform/deviceInfo';

const supported = <T>(read: () => T) => ({ status: () => true, function: read });

export const deviceGetters = {
  getBuildId: supported(deviceInfo.getBuildId),
  getBatteryLevel: supported(deviceInfo.getBatteryLevel),
  getBrand: supported(deviceInfo.getBrand),
  getBuildNumber: supported(deviceInfo.getBuildNumber),
  getCarrier: supported(deviceInfo.getCarrier),
  getDeviceId: supported(deviceInfo.getDeviceId),
  getUniqueId: supported(deviceInfo.getUniqueId),
};
