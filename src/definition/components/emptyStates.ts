import type { ControlSource } from '../pageSource';

import { bottomButtons, heading, icon, picture, text, view } from './elements';
import { packed } from './packedPictures';

type ViewOptions = Parameters<typeof view>[0];

interface EmptyState extends ViewOptions {
  art: keyof typeof packed;
  /**
   * Height in px of the box around the picture. The box is 264 px wide and has round corners. A
   * picture with a background has to fill the box, so that its own corners are rounded, too.
   */
  artHeight?: number;
  title: string;
  /** True on pages without a top bar, where `title` is the title of the whole page. */
  isPageTitle?: boolean;
  hint: string;
  /** Space above the picture, in px. */
  top?: number;
}

/** Shown instead of missing content. In small windows the picture shrinks. */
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

/** An empty state that fills the page, with its button at the bottom edge. */
export const emptyPage = (
  { id, isHidden, ...options }: EmptyState,
  action: ControlSource,
): ControlSource =>
  view(
    { ...(id && { id }), isHidden, absolute: { top: 0, right: 0, bottom: 0, left: 0 } },
    emptyState({ padding: [0, 32, 84, 32], ...options }),
    bottomButtons(action),
  );

/** A smaller `emptyState` without a button, for places that already have a field or a button. */
export const smallEmptyState = (
  iconName: string,
  title: string,
  hint: string,
  options: ViewOptions,
) =>
  view(
    { align: 'center', ...options },
    icon(iconName, { size: 40, color: 'primary.500' }),
    heading(title, { margin: [16, 0, 4, 0] }),
    text(hint, { color: 'black.600', textAlign: 'center' }),
  );
