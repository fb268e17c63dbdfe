import { useState } from 'react';

import { DateWheel } from './DateWheel';
import type { DateWheelProps } from './types';

/** Android has separate dialogs for date and time. They open in turn and give a single date. */
export function DateDialogs({ mode, onPick, ...props }: DateWheelProps) {
  const [day, setDay] = useState<Date>();
  if (mode !== 'datetime') return <DateWheel {...props} mode={mode} onPick={onPick} />;
  return day ? (
    <DateWheel key="time" {...props} value={day} mode="time" onPick={onPick} />
  ) : (
    <DateWheel key="date" {...props} mode="date" onPick={setDay} />
  );
}
