/** Reads, copies, downloads and deletes files. Paths begin with "/", in browsers with "blob:". */
export interface DeviceFiles {
  /** Reads a file, such as a photo or a download. */
  read(address: string): Promise<Blob>;
  /** Copies the file behind an Android content URI ("content://…") and returns the copy's path. */
  copyToTemporary(address: string, name: string): Promise<string>;
  downloadToTemporary(url: string, name: string): Promise<string>;
  /** Deletes a temporary file. Does nothing if it is already gone. */
  removeTemporary(path: string): Promise<void>;
  /** Saves a file where the shopper looks for downloads. iOS also opens it. */
  downloadForShopper(url: string, name: string): Promise<string>;
}
