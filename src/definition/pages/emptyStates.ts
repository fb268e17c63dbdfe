import type { ControlSource } from '../pageSource';

import { packed } from './packedPictures';
import { icon, picture, text, view } from './pieces';

type ViewOptions = Parameters<typeof view>[0];

interface EmptyState {
  art: keyof typeof packed;
  /** Pictures with a ground of their own need theirs, or they show no round corners. */
  artHeight?: number;
  title: string;
  hint: string;
}

/** What a page shows in place of its content, with a picture and a way on. */
export const emptyState = (
  { art, artHeight = 220, title, hint, ...options }: ViewOptions & EmptyState,
  action?: ControlSource,
) =>
  view(
    { align: 'center', padding: [96, 32, 0, 32], ...options },
    picture(packed[art], {
      width: 264,
      height: artHeight,
      radius: 24,
      resizeMode: 'contain',
    }),
    text(title, { size: 24, bold: true, textAlign: 'center', margin: [28, 0, 8, 0] }),
    text(hint, { color: 'black.600', textAlign: 'center', margin: [0, 0, 24, 0] }),
    action,
  );

/** The same in small, where the way on is in sight anyway. */
export const smallEmptyState = (mark: string, title: string, hint: string, options: ViewOptions) =>
  view(
    { align: 'center', ...options },
    icon(mark, { size: 40, color: 'primary.500' }),
    text(title, { size: 20, bold: true, margin: [16, 0, 4, 0] }),
    text(hint, { color: 'black.600', textAlign: 'center' }),
  );
