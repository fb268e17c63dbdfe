/** Information about the device and the installed app. */
export interface DeviceInfo {
  getBuildId(): Promise<string>;
  getBatteryLevel(): Promise<number>;
  getBrand(): string;
  getBuildNumber(): string;
  getCarrier(): Promise<string>;
  getDeviceId(): string;
  getUniqueId(): Promise<string>;
  getBundleId(): string;
}
