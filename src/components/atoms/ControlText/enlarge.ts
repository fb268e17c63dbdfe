import type { AtomStyle } from '../ControlView/viewStyle';

/** Phones enlarge letters themselves. */
export const enlarge = <Style extends AtomStyle>(style: Style) => style;
