/** Turns a file's path, as cameras and downloads return it, into a URL that other APIs accept. */
export const fileAddress = (path: string) =>
  path.startsWith('/') ? `file://${encodeURI(path).replace(/[?#]/g, encodeURIComponent)}` : path;
