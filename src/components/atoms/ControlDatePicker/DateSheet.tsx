import { StyleSheet, TouchableHighlight, View } from 'react-native';

import { wantsLessMotion } from '@/shell/platform/reducedMotion';

import { SheetModal } from '../ControlModal/SheetModal';
import { ControlText } from '../ControlText';

import { DateWheel } from './DateWheel';
import { datePickerStyles } from './datePickerStyles';
import type { DateWheelProps } from './types';

interface Props extends DateWheelProps {
  onDone: () => void;
  onCancel: () => void;
}

const TEXT = { fontSize: 16, fontWeight: 'bold' };

function Row({ text, color, onPress }: { text: string; color?: string; onPress: () => void }) {
  return (
    <TouchableHighlight
      accessibilityRole="button"
      underlayColor="#f7f7f7"
      style={datePickerStyles.actionSheetView}
      onPress={onPress}
    >
      <View>
        <ControlText style={{ ...TEXT, color }}>{text}</ControlText>
      </View>
    </TouchableHighlight>
  );
}

/** A sheet with the picker and two buttons. Only "Done" accepts the picked date. */
export function DateSheet({ onDone, onCancel, ...wheel }: Props) {
  return (
    <SheetModal animationType={wantsLessMotion() ? 'fade' : 'slide'} onClose={onCancel}>
      <View style={styles.veil}>
        <View style={datePickerStyles.modalContent}>
          <View style={datePickerStyles.actionSheetView}>
            <DateWheel {...wheel} />
          </View>
          <Row text="Done" onPress={onDone} />
          <Row text="Cancel" color="#fa1616" onPress={onCancel} />
        </View>
      </View>
    </SheetModal>
  );
}

const styles = StyleSheet.create({ veil: { flex: 1, backgroundColor: 'rgba(29, 36, 33, 0.5)' } });
