import type { ColorSpec, ComplexUnit, ControlStyle, Shade } from '../controlRecords';

type Base = 'primary' | 'secondary' | 'black';
type PaletteColour = `${Base}.${Shade}`;
/** For example "primary.500", "black.900/0.5" (with an opacity of 50 %) or "white". */
export type Colour = PaletteColour | `${PaletteColour}/${number}` | 'white' | 'transparent';

/** Pixels, or a share of the parent such as "58%". */
export type Length = number | `${number}%`;
/** One length for all sides, [vertical, horizontal], or top, right, bottom, left. */
export type Sides =
  | Length
  | readonly [vertical: Length, horizontal: Length]
  | readonly [top: Length, right: Length, bottom: Length, left: Length];

/** The style of a control, in a short form for pages. */
export interface Look {
  width?: Length;
  height?: Length;
  /** The height follows the content. Lists still use `height` to estimate how many items fit. */
  heightAuto?: boolean;
  /** For texts only; views, buttons and pictures ignore it. */
  maxWidth?: Length;
  padding?: Sides;
  margin?: Sides;
  /** Corners from the top left, clockwise. */
  radius?: Sides;
  border?: Sides;
  borderColor?: Colour;
  background?: Colour;
  color?: Colour;
  direction?: 'row' | 'column';
  justify?: 'start' | 'center' | 'end' | 'between';
  align?: 'start' | 'center' | 'end' | 'stretch';
  /** Distances from the parent's edges, outside the normal layout (`position: absolute`). */
  absolute?: { top?: Length; right?: Length; bottom?: Length; left?: Length };
  layer?: number;
  /** Weight by which a container shrinks if its parent is too small (`flex-shrink`). */
  shrink?: number;
  size?: number;
  bold?: boolean;
  textAlign?: 'left' | 'center' | 'right';
  strike?: boolean;
  shadow?: keyof typeof SHADOWS;
}

const SHADOWS = {
  card: { opacity: 0.07, radius: 10, height: 2, elevation: 2 },
  bottomBar: { opacity: 0.07, radius: 10, height: -2, elevation: 2 },
  overlay: { opacity: 0.18, radius: 24, height: 8, elevation: 8 },
};

const PLACES = {
  start: 'flex-start',
  center: 'center',
  end: 'flex-end',
  between: 'space-between',
  stretch: 'stretch',
} as const;

export const colourOf = (colour: Colour): ColorSpec => {
  const [name = '', alpha] = colour.split('/');
  const [base, shade] = name.split('.');
  if (!shade) return { type: 'custom', value: name };
  return {
    type: 'palette',
    value: { base: base as Base, shade: shade as Shade, ...(alpha && { alpha: Number(alpha) }) },
  };
};

const lengthOf = (length: Length): ComplexUnit =>
  typeof length === 'number'
    ? { unit: 'px', value: length }
    : { unit: '%', value: Number.parseFloat(length) };

const FOUR_SIDES = ['Top', 'Right', 'Bottom', 'Left'];
const CORNERS = ['TopLeft', 'TopRight', 'BottomRight', 'BottomLeft'];

const sidesOf = (sides: Sides | undefined, keys: readonly string[], around: [string, string]) => {
  if (sides === undefined) return {};
  const [top, right, bottom = top, left = right] =
    typeof sides === 'object' ? sides : [sides, sides];
  return Object.fromEntries(
    [top, right, bottom, left].map((length, index) => [
      around[0] + keys[index] + around[1],
      lengthOf(length),
    ]),
  );
};

const shadowOf = (shadow: keyof typeof SHADOWS): ControlStyle => {
  const { opacity, radius, height, elevation } = SHADOWS[shadow];
  return {
    shadowColor: colourOf('black.900'),
    shadowOpacity: opacity,
    shadowRadius: radius,
    shadowOffset: { width: 0, height },
    elevation,
  };
};

/** Converts a look to the style of a control record. */
export function styleOf(look: Look): ControlStyle {
  const { width, height, background, color, borderColor, justify, align, absolute } = look;
  return {
    ...(width !== undefined && { width: lengthOf(width) }),
    ...(height !== undefined && { height: lengthOf(height) }),
    ...(look.heightAuto && { heightAuto: true }),
    ...(look.maxWidth !== undefined && { maxWidth: lengthOf(look.maxWidth) }),
    ...sidesOf(look.padding, FOUR_SIDES, ['padding', '']),
    ...sidesOf(look.margin, FOUR_SIDES, ['margin', '']),
    ...sidesOf(look.radius, CORNERS, ['border', 'Radius']),
    ...sidesOf(look.border, FOUR_SIDES, ['border', 'Width']),
    ...(look.border !== undefined && { borderStyle: 'solid' }),
    ...(background && { background: colourOf(background) }),
    ...(color && { color: colourOf(color) }),
    ...(borderColor && { borderColor: colourOf(borderColor) }),
    ...(look.direction && { flexDirection: look.direction }),
    ...(justify && { justifyContent: PLACES[justify] }),
    ...(align && { alignItems: PLACES[align] }),
    ...(absolute && {
      position: 'absolute',
      ...Object.fromEntries(
        Object.entries(absolute).map(([side, length]) => [side, lengthOf(length)]),
      ),
    }),
    ...(look.layer && { zIndex: look.layer }),
    ...(look.shrink && { flexShrink: look.shrink }),
    ...(look.size && { fontSize: look.size }),
    ...(look.bold && { fontWeight: 'bold' }),
    ...(look.textAlign && { textAlign: look.textAlign }),
    ...(look.strike && { textDecoration: 'line-through' }),
    ...(look.shadow && shadowOf(look.shadow)),
  };
}

const LOOK = new Set<string>([
  'width',
  'height',
  'heightAuto',
  'maxWidth',
  'padding',
  'margin',
  'radius',
  'border',
  'borderColor',
  'background',
  'color',
  'direction',
  'justify',
  'align',
  'absolute',
  'layer',
  'shrink',
  'size',
  'bold',
  'textAlign',
  'strike',
  'shadow',
] satisfies (keyof Look)[]);

/** Moves all members of `Look` into `style`, and keeps the others. */
export function withStyle<T extends Look>(options: T) {
  const entries = Object.entries(options);
  const look = Object.fromEntries(entries.filter(([name]) => LOOK.has(name))) as Look;
  const members = Object.fromEntries(entries.filter(([name]) => !LOOK.has(name)));
  return { ...(members as Omit<T, keyof Look>), style: styleOf(look) };
}
