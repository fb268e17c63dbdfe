import { useState } from 'react';

import { DateWheel } from './DateWheel';
import type { DateWheelProps } from './types';

/** Asks for date and time one after the other, because Android has a separate dialog for each. */
export function DateDialogs({ mode, onPick, ...props }: DateWheelProps) {
  const [day, setDay] = useState<Date>();
  if (mode !== 'datetime') return <DateWheel {...props} mode={mode} onPick={onPick} />;
  return day ? (
    <DateWheel key="time" {...props} value={day} mode="time" onPick={onPick} />
  ) : (
    <DateWheel key="date" {...props} mode="date" onPick={setDay} />
  );
}
