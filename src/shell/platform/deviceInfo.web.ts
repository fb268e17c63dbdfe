import { buildSettings } from '@/shell/buildSettings';
import { shortId } from '@/shell/shortId';

import type { DeviceInfo } from './deviceInfo.types';

const UNKNOWN = 'unknown';
const ID_KEY = 'deviceUniqueId';

/** Browsers have no device id, so this creates one on the first visit and keeps it. */
function ownId() {
  const id = localStorage.getItem(ID_KEY) ?? shortId();
  localStorage.setItem(ID_KEY, id);
  return id;
}

type Battery = { level: number };
const browser = globalThis.navigator as Navigator & { getBattery?: () => Promise<Battery> };

export const deviceInfo: DeviceInfo = {
  getBuildId: async () => buildSettings.buildNumber,
  getBatteryLevel: async () => (await browser.getBattery?.())?.level ?? -1,
  getBrand: () => UNKNOWN,
  getBuildNumber: () => buildSettings.buildNumber,
  getCarrier: async () => UNKNOWN,
  getDeviceId: () => UNKNOWN,
  getUniqueId: async () => ownId(),
  getBundleId: () => buildSettings.appId,
};
