/** Where a page stands while it is away; "SlideLeft" moves to the left, so it comes from the right. */
export interface Away {
  opacity?: 0;
  /** In widths and heights of the window. */
  x?: 1 | -1;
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

/** Nothing for a transition that is none: the page stands still. */
export function findTransitionMove(type = '') {
  const away = ENTERING.get(type) ?? LEAVING.get(type);
  return away && { away, isLeaving: LEAVING.has(type) };
}
