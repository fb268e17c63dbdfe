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
