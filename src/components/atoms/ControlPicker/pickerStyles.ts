import type { NativeStyle } from '../ControlView/viewStyle';

const OF_THE_ROW = [
  ...['width', 'height', 'backgroundColor', 'borderStyle', 'borderColor'],
  ...['borderTopWidth', 'borderRightWidth', 'borderBottomWidth', 'borderLeftWidth'],
  ...['borderTopRightRadius', 'borderTopLeftRadius'],
  ...['borderBottomRightRadius', 'borderBottomLeftRadius'],
  ...['marginBottom', 'marginLeft', 'marginRight', 'marginTop'],
];
const OF_THE_TEXT = ['fontWeight', 'fontStyle', 'color', 'fontSize'];

const pick = (style: NativeStyle, names: string[]): NativeStyle =>
  Object.fromEntries(names.flatMap((name) => (name in style ? [[name, style[name]]] : [])));

/** A control's style, shared out among the picker's row, its field and its text. */
export function pickerStyles(
  style: NativeStyle,
  { fontFamily, arrowsEnabled }: { fontFamily?: string; arrowsEnabled?: boolean },
) {
  const text = { fontFamily, ...pick(style, OF_THE_TEXT) };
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
