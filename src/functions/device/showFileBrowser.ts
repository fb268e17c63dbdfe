/** Does nothing: the app has no file browser. */
export function callableShowFileBrowser() {}
