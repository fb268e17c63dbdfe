import type { PropsWithChildren } from 'react';
import { Platform, Text, type TextProps } from 'react-native';

import { buttonRole } from '../ControlTouchableOpacity/buttonRole';
import { shareStyle } from '../ControlView/sharedStyle';
import type { NativeStyle } from '../ControlView/viewStyle';

import { useGlobalFontFamily } from './fontFamily';
import { perStyle } from './perStyle';

type Props = PropsWithChildren<
  Pick<
    TextProps,
    'adjustsFontSizeToFit' | 'numberOfLines' | 'ellipsizeMode' | 'onPress' | 'onTextLayout'
  > & { style?: NativeStyle; preserveFontFamily?: boolean }
>;

const NO_STYLE: NativeStyle = {};

/** Android's faces carry weight and slant themselves; asked for twice, the system's font shows. */
export const withFamily = perStyle((style, fontFamily) => {
  if (style.fontFamily || !fontFamily) return shareStyle(style);
  if (Platform.OS !== 'android') return shareStyle({ fontFamily, ...style });
  const { fontWeight, fontStyle, ...plain } = style;
  return { ...plain, fontFamily };
});

export function ControlText({ style = NO_STYLE, preserveFontFamily, children, ...props }: Props) {
  const [own, family] = useGlobalFontFamily(style);
  return (
    <Text
      {...(props.onPress && buttonRole)}
      style={preserveFontFamily ? own : withFamily(own, family)}
      adjustsFontSizeToFit={props.adjustsFontSizeToFit}
      numberOfLines={props.numberOfLines}
      ellipsizeMode={props.ellipsizeMode}
      onPress={props.onPress}
      onTextLayout={props.onTextLayout}
    >
      {children}
    </Text>
  );
}
