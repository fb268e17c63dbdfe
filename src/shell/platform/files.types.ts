/** What the app does with files of the phone. Paths begin with "/", in browsers with "blob:". */
export interface DeviceFiles {
  /** The contents of a file that a camera, a gallery or a download has left on the phone. */
  read(address: string): Promise<Blob>;
  /** A local copy of what lies behind an address of another app's ("content://"). */
  copyToTemporary(address: string, name: string): Promise<string>;
  downloadToTemporary(url: string, name: string): Promise<string>;
  /** Forgets a file that this app has made; one that is gone already is no failure. */
  removeTemporary(path: string): Promise<void>;
  /** Into the folder where the shopper looks for downloads; iOS shows the file then. */
  downloadForShopper(url: string, name: string): Promise<string>;
}
