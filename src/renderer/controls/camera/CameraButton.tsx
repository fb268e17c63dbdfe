import { useContext } from 'react';

import { defaultRendererContext } from '@/renderer/context';

interface Props {
  icon: string;
  family?: 'FontAwesome' | 'Feather';
  /** Read out by screen readers. */
  label: string;
  color?: string;
  isFaded?: boolean;
  onPress: () => void;
}

const SIZES = { FontAwesome: 25, Feather: 30 };

export function CameraButton({ icon, label, onPress, color = 'white', ...props }: Props) {
  const { Render } = useContext(defaultRendererContext);
  const { family = 'FontAwesome', isFaded } = props;
  return (
    <Render.TouchableOpacity
      style={isFaded ? styles.faded : styles.button}
      accessibilityLabel={label}
      onPress={onPress}
    >
      <Render.SvgIcon name={icon} family={family} size={SIZES[family]} color={color} />
    </Render.TouchableOpacity>
  );
}

/** Makes the touch target larger than the icon without moving anything. */
const button = { padding: 10, margin: -10 };
const styles = { button, faded: { ...button, opacity: 0.2 } };
