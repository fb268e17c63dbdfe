import type { SectionList } from '@/definition/controlRecords';
import {
  useAppGetColorFromSpecification,
  useAppGetFontSizeFromSpecification,
} from '@/renderer/style/styleHooks';
import { computeComplexUnit } from '@/renderer/style/units';

/** Styles of the category tabs and the section headers. */
export function useSectionStyles({ listStyles }: SectionList) {
  const getColor = useAppGetColorFromSpecification();
  const getFontSize = useAppGetFontSizeFromSpecification();
  const { tab = {} } = listStyles ?? {};
  const backgroundColor = getColor(tab.background);
  const color = getColor(tab.color);
  return {
    tab: {
      marginLeft: 2.5,
      marginRight: 2.5,
      borderTopRightRadius: 10,
      borderTopLeftRadius: 10,
      paddingLeft: 5,
      paddingRight: 5,
      backgroundColor,
      height: computeComplexUnit(tab.heightTopBar),
      justifyContent: 'center',
    },
    tabText: { fontWeight: '500', color, fontSize: getFontSize(tab.fontSizeTopBar) },
    header: {
      backgroundColor,
      height: computeComplexUnit(tab.heightSeparator),
      justifyContent: 'center',
    },
    headerText: {
      fontWeight: 'bold',
      paddingHorizontal: 5,
      color,
      fontSize: getFontSize(tab.fontSizeSeparator),
    },
  };
}
