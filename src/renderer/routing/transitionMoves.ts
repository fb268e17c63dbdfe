/** Where a page is before it enters or after it leaves: "SlideLeft" starts on the right. */
export interface Away {
  opacity?: 0;
  /** In page widths. */
  x?: 1 | -1;
  /** In page heights. */
  y?: 1 | -1;
}

const ENTERING = new Map<string, Away>([
  ['FadeIn', { opacity: 0 }],
  ['SlideTop', { y: 1 }],
  ['SlideRight', { x: -1 }],
  ['SlideLeft', { x: 1 }],
  ['SlideBottom', { y: -1 }],
]);

const LEAVING = new Map<string, Away>([
  ['FadeOut', { opacity: 0 }],
  ...[...ENTERING].map(([type, away]): [string, Away] => [`${type}Out`, away]),
]);

/** Returns undefined for an unknown transition, which leaves the page in place. */
export function findTransitionMove(type = '') {
  const away = ENTERING.get(type) ?? LEAVING.get(type);
  return away && { away, isLeaving: LEAVING.has(type) };
}
