import { useContext, type PropsWithChildren } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { overlayZIndexes } from '@/renderer/app/overlayZIndexes';
import { defaultRendererContext } from '@/renderer/context';
import { useLayerFocus } from '@/renderer/page/useLayerFocus';
import { useOverlayShadow, usePaletteColor } from '@/renderer/style/styleHooks';

interface DialogButton {
  text: string;
  onPress: () => void;
  /** Draws the button less prominently than the main answer, as for "Cancelar". */
  isSoft?: boolean;
}

interface Props {
  title?: string;
  description?: string;
  buttons: DialogButton[];
}

function Button({ text, onPress, isSoft }: DialogButton) {
  const { Render } = useContext(defaultRendererContext);
  const getColor = usePaletteColor();
  const box = { ...styles.button, backgroundColor: getColor('primary', isSoft ? 50 : 500) };
  const color = isSoft ? getColor('primary', 500) : 'white';
  return (
    <Render.TouchableOpacity isGuarded style={box} onPress={onPress}>
      <Render.Text style={{ ...styles.buttonText, color }}>{text}</Render.Text>
    </Render.TouchableOpacity>
  );
}

/** A modal dialog. The page behind it stays visible but cannot be pressed. */
export function Dialog({ title, description, buttons, children }: PropsWithChildren<Props>) {
  const { Render } = useContext(defaultRendererContext);
  const getColor = usePaletteColor();
  const shadow = useOverlayShadow();
  const { height } = useWindowDimensions();
  const layer = useLayerFocus({ name: [title, description].filter(Boolean).join('. ') });
  return (
    <View
      {...layer}
      style={[
        StyleSheet.absoluteFill,
        styles.veil,
        { backgroundColor: getColor('black', 900, 0.5) },
      ]}
    >
      <Render.KeyboardAvoidingView style={styles.middle}>
        <View style={[styles.card, shadow]}>
          {Boolean(title) && (
            <Render.Text heading={2} style={{ ...styles.title, color: getColor('black', 900) }}>
              {title}
            </Render.Text>
          )}
          <Render.ScrollView style={{ ...styles.body, maxHeight: height / 2 }}>
            {Boolean(description) && (
              <Render.Text style={{ fontSize: 16, color: getColor('black', 600) }}>
                {description}
              </Render.Text>
            )}
            {children}
          </Render.ScrollView>
          <View style={styles.buttons}>
            {buttons.map((button, place) => (
              <Button key={place} {...button} />
            ))}
          </View>
        </View>
      </Render.KeyboardAvoidingView>
    </View>
  );
}

const styles = StyleSheet.create({
  veil: { zIndex: overlayZIndexes.bottomMenu },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  card: {
    width: 318,
    maxWidth: '92%',
    borderRadius: 24,
    backgroundColor: 'white',
    padding: 24,
  },
  title: { fontSize: 20, fontWeight: 'bold' },
  body: { flexGrow: 0, marginTop: 8, marginBottom: 24 },
  buttons: { flexDirection: 'row', gap: 12 },
  // buttons with longer texts get more of the row
  button: {
    flexGrow: 1,
    flexShrink: 1,
    height: 52,
    borderRadius: 26,
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonText: { fontSize: 16, fontWeight: 'bold', textAlign: 'center' },
});
