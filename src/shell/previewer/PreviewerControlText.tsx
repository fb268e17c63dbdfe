import { Text, type TextProps } from 'react-native';

type Props = Pick<
  TextProps,
  'style' | 'adjustsFontSizeToFit' | 'numberOfLines' | 'ellipsizeMode' | 'onPress' | 'children'
>;

export const PreviewerControlText = ({
  style,
  adjustsFontSizeToFit,
  numberOfLines,
  ellipsizeMode,
  onPress,
  children,
}: Props) => (
  <Text {...{ style, adjustsFontSizeToFit, numberOfLines, ellipsizeMode, onPress }}>
    {children}
  </Text>
);
