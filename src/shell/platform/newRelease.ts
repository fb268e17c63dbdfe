/** Does nothing: on phones all code of a release is installed. */
export const reloadOnNewRelease = (_isAtRest: () => boolean, _startAnew?: () => void) => () =>
  undefined;
