import { BORDERS, CORNERS } from '@/components/atoms/ControlView/styleParts';
import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';

/**
 * Some phones clip a picture to its frame only if it has a radius and a border. This radius and
 * this border are too small to be seen.
 */
const LEAST_RADIUS = 0.1;
const LEAST_BORDER = 0.01;

export function imageStyles(style: AtomStyle): Record<'frame' | 'picture', AtomStyle> {
  const corners = Object.fromEntries(CORNERS.map((name) => [name, style[name] || LEAST_RADIUS]));
  // Sets sides without a border to 0. Otherwise the `borderWidth` below would apply to them, and
  // browsers draw `LEAST_BORDER` a whole pixel wide.
  const borders = Object.fromEntries(BORDERS.map((name) => [name, style[name] || 0]));
  const hasBorder = BORDERS.some((name) => style[name]);
  return {
    frame: { ...style, ...corners, ...borders, borderWidth: hasBorder ? LEAST_BORDER : 0 },
    picture: { width: '100%', height: '100%', ...corners },
  };
}
