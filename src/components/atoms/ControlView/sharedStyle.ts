import type { AtomStyle } from './types';

/** Nothing to do on phones: only browsers gain from shared styles. */
export const shareStyle = <Style extends AtomStyle>(style: Style) => style;
