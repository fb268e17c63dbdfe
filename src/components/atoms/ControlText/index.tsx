import type { PropsWithChildren } from 'react';
import { Platform, Text, type TextProps } from 'react-native';

import { keyedButton } from '../ControlTouchableOpacity/keyedButton';
import { ownPress } from '../ControlTouchableOpacity/ownPress';
import { shareStyle } from '../ControlView/sharedStyle';
import type { AtomStyle } from '../ControlView/viewStyle';

import { enlarge } from './enlarge';
import { useGlobalFontFamily } from './fontFamily';
import { perStyle } from './perStyle';

type Props = PropsWithChildren<
  Pick<
    TextProps,
    'adjustsFontSizeToFit' | 'numberOfLines' | 'ellipsizeMode' | 'onPress' | 'onTextLayout'
  > & {
    style?: AtomStyle;
    preserveFontFamily?: boolean;
    /** Heading level for screen readers; 1 is the title of the page. */
    heading?: 1 | 2;
  }
>;

/** Marks a text as a heading for screen readers. Only browsers use the level. */
const headingRole = (level: 1 | 2) =>
  ({ accessibilityRole: 'header', 'aria-level': level }) as const;

/** Limits how much phones may enlarge text, because larger text would not fit its box. */
export const LARGEST_TEXT = 1.2;

/**
 * Adds the app's font to a style. On Android, the font's name already contains weight and slant. If
 * the style contained them as well, the system font would show.
 */
export const withFamily = perStyle((given, fontFamily) => {
  const style = enlarge(given);
  if (style.fontFamily || !fontFamily) return shareStyle(style);
  if (Platform.OS !== 'android') return shareStyle({ fontFamily, ...style });
  const { fontWeight, fontStyle, ...plain } = style;
  return { ...plain, fontFamily };
});

export function ControlText({ style, preserveFontFamily, children, ...props }: Props) {
  const [own, family] = useGlobalFontFamily(style);
  return (
    <Text
      {...(props.heading && headingRole(props.heading))}
      {...(props.onPress && keyedButton)}
      style={preserveFontFamily ? own : withFamily(own, family)}
      maxFontSizeMultiplier={LARGEST_TEXT}
      adjustsFontSizeToFit={props.adjustsFontSizeToFit}
      numberOfLines={props.numberOfLines}
      ellipsizeMode={props.ellipsizeMode}
      onPress={ownPress(props.onPress)}
      onTextLayout={props.onTextLayout}
    >
      {children}
    </Text>
  );
}
