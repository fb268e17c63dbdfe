import type { NativeStyle } from './viewStyle';

/** Phones take styles as they are. */
export const shareStyle = <Style extends NativeStyle>(style: Style) => style;
