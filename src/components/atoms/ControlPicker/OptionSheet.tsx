import { FlatList, Pressable, StyleSheet, View } from 'react-native';

import { usePaletteColor } from '@/renderer/style/styleHooks';

import { SheetModal } from '../ControlModal/SheetModal';
import { ControlText } from '../ControlText';
import { ControlTouchableOpacity } from '../ControlTouchableOpacity';
import { ownPress } from '../ControlTouchableOpacity/ownPress';
import { SvgIcon } from '../SvgIcon';

export interface Option {
  label?: unknown;
  value?: unknown;
  color?: string;
}

export const labelOf = ({ label }: Option) => String(label ?? '');

interface Props {
  title?: string;
  options: Option[];
  chosen?: Option;
  onChoose: (index: number) => void;
  onClose: () => void;
}

const ROW_HEIGHT = 52;
const placeOf = (_options: unknown, index: number) => ({
  length: ROW_HEIGHT,
  offset: ROW_HEIGHT * index,
  index,
});

/** Index of the first visible option: shows the chosen one with up to five options above it. */
const firstShown = (options: Option[], chosen?: Option) =>
  Math.max(0, (chosen ? options.indexOf(chosen) : 0) - 5);

export function OptionSheet({ title, options, chosen, onChoose, onClose }: Props) {
  const getColor = usePaletteColor();
  const color = getColor('black', 900);
  const chosenColor = getColor('primary', 500);
  return (
    <SheetModal animationType="fade" aria-label={title || 'Opciones'} onClose={onClose}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Cerrar"
        style={[StyleSheet.absoluteFill, { backgroundColor: getColor('black', 900, 0.5) }]}
        onPress={ownPress(onClose)}
      />
      <View style={styles.sheet}>
        <View style={[styles.grip, { backgroundColor: getColor('black', 200) }]} />
        <FlatList
          data={options}
          contentContainerStyle={styles.options}
          keyExtractor={(_option, index) => String(index)}
          getItemLayout={placeOf}
          keyboardShouldPersistTaps="handled"
          initialScrollIndex={firstShown(options, chosen)}
          renderItem={({ item, index }) => (
            <ControlTouchableOpacity
              style={ROW}
              isChosen={item === chosen}
              onPress={() => onChoose(index)}
            >
              <ControlText style={{ ...TEXT, color: item.color ?? color }} numberOfLines={1}>
                {labelOf(item)}
              </ControlText>
              {item === chosen && <SvgIcon name="check" size={24} color={chosenColor} />}
            </ControlTouchableOpacity>
          )}
        />
      </View>
    </SheetModal>
  );
}

const ROW = { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center' };
const TEXT = { flex: 1, fontSize: 16 };

const styles = StyleSheet.create({
  sheet: {
    position: 'absolute',
    bottom: 0,
    alignSelf: 'center',
    width: '100%',
    maxWidth: 480,
    maxHeight: '70%',
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: 'white',
  },
  // Lets the last option scroll above the phone's navigation bar.
  options: { paddingBottom: 24 },
  grip: { width: 40, height: 4, borderRadius: 2, marginBottom: 12, alignSelf: 'center' },
});
