/** Phones carry all code of their release with them. */
export const followReleases = (_isAtRest: () => boolean, _startAnew?: () => void) => () =>
  undefined;
