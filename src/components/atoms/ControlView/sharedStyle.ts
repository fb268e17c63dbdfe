import type { AtomStyle } from './types';

/** Phones take styles as they are. */
export const shareStyle = <Style extends AtomStyle>(style: Style) => style;
