import moment from 'moment';
import { useState } from 'react';

import type { DateMode, DateWheelProps } from './types';

const FIELDS: Record<DateMode, { type: string; pattern: string }> = {
  date: { type: 'date', pattern: 'YYYY-MM-DD' },
  time: { type: 'time', pattern: 'HH:mm' },
  datetime: { type: 'datetime-local', pattern: 'YYYY-MM-DD[T]HH:mm' },
};

const LOOK = {
  height: 52,
  margin: '0 16px',
  padding: '0 16px',
  flex: 1,
  minWidth: 0,
  border: 0,
  outline: 'none',
  borderRadius: 16,
  backgroundColor: '#f8f8f8',
  font: '16px Lato, sans-serif',
};

/** The browser's own date field. Reports a date only once it is complete. */
export function DateWheel({ value, mode, minimumDate, maximumDate, onPick }: DateWheelProps) {
  const { type, pattern } = FIELDS[mode];
  const write = (date?: Date) => date && moment(date).format(pattern);
  const [text, setText] = useState(write(value));
  const change = (typed: string) => {
    setText(typed);
    const date = moment(typed, pattern, true);
    if (date.isValid()) onPick(date.toDate());
  };
  return (
    <input
      type={type}
      aria-label="Fecha"
      value={text}
      min={write(minimumDate)}
      max={write(maximumDate)}
      style={LOOK}
      onChange={(event) => change(event.target.value)}
    />
  );
}
