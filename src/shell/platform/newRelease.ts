/** Does nothing: on phones all code of a release is installed. */
export const reloadOnNewRelease = (_canReload: () => boolean, _reload?: () => void) => () =>
  undefined;
