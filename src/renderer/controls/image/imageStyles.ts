import { BORDERS, CORNERS } from '@/components/atoms/ControlView/styleParts';
import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';

/** Some phones cut a picture to its frame only when both have corners and a border. */
const LEAST_RADIUS = 0.1;
const LEAST_BORDER = 0.01;

export function imageStyles(style: AtomStyle): Record<'frame' | 'picture', AtomStyle> {
  const corners = Object.fromEntries(CORNERS.map((name) => [name, style[name] || LEAST_RADIUS]));
  // Browsers draw the least border a whole pixel wide: it must not reach the other sides.
  const borders = Object.fromEntries(BORDERS.map((name) => [name, style[name] || 0]));
  const hasBorder = BORDERS.some((name) => style[name]);
  return {
    frame: { ...style, ...corners, ...borders, borderWidth: hasBorder ? LEAST_BORDER : 0 },
    picture: { width: '100%', height: '100%', ...corners },
  };
}
