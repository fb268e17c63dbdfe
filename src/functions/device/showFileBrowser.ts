/** This build has no file browser. */
export function callableShowFileBrowser() {}
