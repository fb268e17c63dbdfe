import { useState } from 'react';
import { Platform } from 'react-native';

import { DateDialogs } from './DateDialogs';
import { DateSheet } from './DateSheet';
import { strDateToDate } from './strDateToDate';
import type { DateMode } from './types';

export interface DatePickProps {
  /** The date that the picker shows first. */
  startDate: Date;
  mode: DateMode;
  minDate: string;
  maxDate: string;
  /** Called without a date if the shopper cancels or has not picked one. */
  onEnd: (date?: Date) => void;
}

const patternOf = (mode: DateMode) => (mode === 'time' ? 'HH:mm:ss a' : 'DD-MM-YYYY HH:mm:ss a');

/** Shows the device's own date picker over the page. */
export function DatePick({ startDate, mode, minDate, maxDate, onEnd }: DatePickProps) {
  const [lastPick, setLastPick] = useState<Date>();
  const cancel = () => onEnd();
  const wheel = {
    value: lastPick ?? startDate,
    mode,
    minimumDate: strDateToDate(minDate, patternOf(mode)),
    maximumDate: strDateToDate(maxDate, patternOf(mode)),
    onDismiss: cancel,
  };
  return Platform.OS === 'android' ? (
    <DateDialogs {...wheel} onPick={onEnd} />
  ) : (
    <DateSheet {...wheel} onPick={setLastPick} onDone={() => onEnd(lastPick)} onCancel={cancel} />
  );
}
