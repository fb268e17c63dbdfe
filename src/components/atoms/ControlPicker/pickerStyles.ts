import { BORDERS, CORNERS, MARGINS, pick } from '../ControlView/styleParts';
import type { AtomStyle } from '../ControlView/viewStyle';

const OF_THE_ROW = [
  ...['width', 'height', 'backgroundColor', 'borderStyle', 'borderColor'],
  ...[...BORDERS, ...CORNERS, ...MARGINS],
];
const OF_THE_TEXT = ['fontWeight', 'fontStyle', 'color', 'fontSize'];

/** Splits the style of a control between the row, the field and the text of the picker. */
export function pickerStyles(style: AtomStyle, { arrowsEnabled }: { arrowsEnabled?: boolean }) {
  const text = pick(style, OF_THE_TEXT);
  return {
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      margin: 0,
      padding: 0,
      ...pick(style, OF_THE_ROW),
    },
    field: {
      ...pick(style, ['paddingLeft', 'paddingRight']),
      width: arrowsEnabled ? '90%' : '100%',
      flexShrink: 1,
      height: '100%',
      justifyContent: 'center',
    },
    text,
    placeholder: { ...text, color: style.color ?? 'gray' },
  };
}
