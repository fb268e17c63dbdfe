import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';

import type { AtomStyle } from '@/components/atoms/ControlView/viewStyle';
import { defaultRendererContext } from '@/renderer/context';
import { usePaletteColor } from '@/renderer/style/styleHooks';

import { useTypingFrame } from './useTypingFrame';

interface Props {
  count: number;
  text: string;
  textStyle: AtomStyle;
  isTyping: boolean;
}

/** Draws one box per character of a code. The field itself lies on top, with invisible text. */
export function CodeBoxes({ count, text, textStyle, isTyping }: Props) {
  const { Render } = useContext(defaultRendererContext);
  const getColor = usePaletteColor();
  const typingFrame = useTypingFrame();
  const box = { borderColor: getColor('black', 200), backgroundColor: getColor('black', 50) };
  const next = Math.min(text.length, count - 1);
  const { color, fontSize } = textStyle;
  return (
    <View style={styles.row} pointerEvents="none" aria-hidden>
      {Array.from({ length: count }, (_, place) => (
        <View key={place} style={[styles.place, box, isTyping && place === next && typingFrame]}>
          <Render.Text style={{ color, fontSize, fontWeight: 'bold' }}>{text[place]}</Render.Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...StyleSheet.absoluteFill, flexDirection: 'row', gap: 8 },
  place: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 14,
  },
});
