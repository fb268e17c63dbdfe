import DateTimePicker from '@react-native-community/datetimepicker';
import { Platform } from 'react-native';

import { datePickerStyles } from './datePickerStyles';
import type { DateWheelProps } from './types';

/** The device's own picker: a dialog on Android, wheels on iPhones. */
export const DateWheel = ({ onPick, onDismiss, mode, ...props }: DateWheelProps) => (
  <DateTimePicker
    {...props}
    style={datePickerStyles.picker}
    mode={mode as 'date'}
    display={Platform.OS === 'android' ? 'default' : 'spinner'}
    onValueChange={(_event, date) => onPick(date)}
    onDismiss={onDismiss}
  />
);
