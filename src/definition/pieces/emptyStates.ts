import type { ControlSource } from '../pageSource';

import { foot, heading, icon, picture, text, view } from './elements';
import { packed } from './packedPictures';

type ViewOptions = Parameters<typeof view>[0];

interface EmptyState extends ViewOptions {
  art: keyof typeof packed;
  /** Pictures with a ground of their own need theirs, or they show no round corners. */
  artHeight?: number;
  title: string;
  /** On a page without a bar it is the page's own. */
  isPageTitle?: boolean;
  hint: string;
  /** Room above the picture. */
  top?: number;
}

/** What a page shows in place of its content. In a low window the picture makes room. */
export const emptyState = (
  { art, artHeight = 220, title, isPageTitle, hint, top = 96, ...options }: EmptyState,
  action?: ControlSource,
) =>
  view(
    { align: 'center', padding: [0, 32], shrink: 1, ...options },
    view({ height: top, shrink: 1 }),
    view(
      { width: 264, height: artHeight, shrink: 1 },
      picture(packed[art], { width: '100%', height: '100%', radius: 24, resizeMode: 'contain' }),
    ),
    heading(title, {
      size: 24,
      ...(isPageTitle && { heading: 1 }),
      textAlign: 'center',
      margin: [28, 0, 8, 0],
    }),
    text(hint, { color: 'black.600', textAlign: 'center', margin: [0, 0, 24, 0] }),
    action,
  );

/** An empty state that fills the page, with the one way on at its lower edge. */
export const emptyPage = (
  { id, isHidden, ...options }: EmptyState,
  action: ControlSource,
): ControlSource =>
  view(
    { ...(id && { id }), isHidden, absolute: { top: 0, right: 0, bottom: 0, left: 0 } },
    emptyState({ padding: [0, 32, 84, 32], ...options }),
    foot(action),
  );

/** The same in small, where the way on is in sight anyway. */
export const smallEmptyState = (mark: string, title: string, hint: string, options: ViewOptions) =>
  view(
    { align: 'center', ...options },
    icon(mark, { size: 40, color: 'primary.500' }),
    heading(title, { margin: [16, 0, 4, 0] }),
    text(hint, { color: 'black.600', textAlign: 'center' }),
  );
