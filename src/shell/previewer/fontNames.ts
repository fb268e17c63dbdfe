import { platformOS } from '@/shell/platform/platformOS';

/** iOS finds fonts by the name inside the file, other systems by the file's name. */
const IOS_NAMES = new Map([
  ['AntDesign', 'anticon'],
  ['Foundation', 'fontcustom'],
  ['MaterialCommunityIcons', 'Material Design Icons'],
  ['SimpleLineIcons', 'simple-line-icons'],
  ['Zocial', 'zocial'],
]);

export function mapfontFamilyToFontName(family: string) {
  if (family === 'material') return 'MaterialIcons-Regular';
  return (platformOS === 'ios' && IOS_NAMES.get(family)) || family;
}
