import { useMemo, useState } from 'react';
import { Platform } from 'react-native';

import { ControlText } from '../ControlText';
import { ControlTouchableOpacity } from '../ControlTouchableOpacity';
import type { AtomStyle } from '../ControlView/viewStyle';

import { DateDialogs } from './DateDialogs';
import { DateSheet } from './DateSheet';
import { strDateToDate } from './strDateToDate';
import type { DateMode } from './types';

interface Props {
  style?: AtomStyle;
  customStyles: { dateInput?: AtomStyle; dateText?: AtomStyle };
  /** What the field shows. */
  date: string;
  /** Where the picker starts: the text may be written in any form. */
  startDate: Date;
  mode: DateMode;
  minDate: string;
  maxDate: string;
  onDateChange?: (date: Date) => void;
}

const patternOf = (mode: DateMode) => (mode === 'time' ? 'HH:mm:ss a' : 'DD-MM-YYYY HH:mm:ss a');

const useLimit = (text: string, mode: DateMode) =>
  useMemo(() => strDateToDate(text, patternOf(mode)), [text, mode]);

/** A date as text; a press opens the device's picker. */
export function ControlDatePicker({
  customStyles,
  startDate,
  mode,
  onDateChange,
  ...props
}: Props) {
  const [isOpen, setIsOpen] = useState(false);
  const [lastPick, setLastPick] = useState<Date>();
  const minimumDate = useLimit(props.minDate, mode);
  const maximumDate = useLimit(props.maxDate, mode);
  const open = () => {
    setLastPick(undefined);
    setIsOpen(true);
  };
  const close = () => setIsOpen(false);
  const finish = (date?: Date) => {
    close();
    if (date) onDateChange?.(date);
  };
  const wheel = { value: lastPick ?? startDate, mode, minimumDate, maximumDate, onDismiss: close };
  return (
    <>
      <ControlTouchableOpacity
        style={{ justifyContent: 'center', ...customStyles.dateInput, ...props.style }}
        onPress={open}
      >
        <ControlText style={customStyles.dateText}>{props.date}</ControlText>
      </ControlTouchableOpacity>
      {isOpen &&
        (Platform.OS === 'android' ? (
          <DateDialogs {...wheel} onPick={finish} />
        ) : (
          <DateSheet
            {...wheel}
            onPick={setLastPick}
            onDone={() => finish(lastPick)}
            onCancel={close}
          />
        ))}
    </>
  );
}
