import type { AtomStyle } from '../ControlView/viewStyle';

/** Dates are strings such as "2026-03-10". */
export interface CalendarProps {
  isAgenda?: boolean;
  style?: AtomStyle;
  current?: string;
  minDate?: string;
  maxDate?: string;
  markedDates?: Record<string, unknown>;
  onDayPress?: (day: unknown) => void;
}
