import { useState } from 'react';

import { ControlText } from '../ControlText';
import { ControlTouchableOpacity } from '../ControlTouchableOpacity';
import type { AtomStyle } from '../ControlView/viewStyle';
import { loadWhenDrawn } from '../loadWhenDrawn';

import type { DatePickProps } from './DatePick';

interface Props extends Omit<DatePickProps, 'onEnd'> {
  accessibilityLabel?: string;
  style?: AtomStyle;
  customStyles: { dateInput?: AtomStyle; dateText?: AtomStyle };
  /** The text that the field shows, in any date format. */
  date: string;
  onDateChange?: (date: Date) => void;
}

const DatePick = loadWhenDrawn<DatePickProps>(async () => (await import('@/lazyCode')).DatePick);

/** Shows a date as text. A press opens the device's picker. */
export function ControlDatePicker({
  accessibilityLabel,
  style,
  customStyles,
  date,
  onDateChange,
  ...pick
}: Props) {
  const [isOpen, setIsOpen] = useState(false);
  const finish = (picked?: Date) => {
    setIsOpen(false);
    if (picked) onDateChange?.(picked);
  };
  return (
    <>
      <ControlTouchableOpacity
        accessibilityLabel={accessibilityLabel && `${accessibilityLabel}: ${date}`}
        style={{ justifyContent: 'center', ...customStyles.dateInput, ...style }}
        onPress={() => setIsOpen(true)}
      >
        <ControlText style={customStyles.dateText}>{date}</ControlText>
      </ControlTouchableOpacity>
      {isOpen && <DatePick {...pick} onEnd={finish} />}
    </>
  );
}
