/** Cameras and downloads name a file by its path; all that opens it wants an address. */
export const fileAddress = (path: string) =>
  path.startsWith('/') ? `file://${encodeURI(path).replace(/[?#]/g, encodeURIComponent)}` : path;
