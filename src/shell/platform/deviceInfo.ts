import {
  getBatteryLevel,
  getBrand,
  getBuildId,
  getBuildNumber,
  getBundleId,
  getCarrier,
  getDeviceId,
  getUniqueId,
} from 'react-native-device-info';

import type { DeviceInfo } from './deviceInfo.types';

export const deviceInfo: DeviceInfo = {
  getBatteryLevel,
  getBrand,
  getBuildId,
  getBuildNumber,
  getBundleId,
  getCarrier,
  getDeviceId,
  getUniqueId,
};
