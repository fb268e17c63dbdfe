import moment from 'moment';

import type { DateMode } from '@/components/atoms/ControlDatePicker/types';
import { valueIsString } from '@/shell/values';

export const DATE_PICKER_FORMATS: Record<DateMode, string> = {
  date: 'DD-MM-YYYY',
  datetime: 'DD-MM-YYYY HH:mm:ss a',
  time: 'HH:mm:ss a',
};

export const DATE_PICKER_LIMITS: Record<DateMode, { minDate: string; maxDate: string }> = {
  time: { minDate: '01:00:00', maxDate: '23:59:59' },
  date: { minDate: '01-01-1000', maxDate: '01-01-3000' },
  datetime: { minDate: '01-01-1000 01:00:00', maxDate: '01-01-3000 23:59:59' },
};

/** Dates are read in the same language as they are written, because of words such as "pm". */
const LANGUAGE = 'en';

export const writeDate = (date: Date, dateFormat?: string) =>
  moment(date)
    .locale(LANGUAGE)
    .format(dateFormat || undefined);

/** Parses a date that flows may write in several formats. Falls back to the current time. */
export function readDate(
  text: unknown,
  { mode, dateFormat }: { mode: DateMode; dateFormat?: string },
) {
  if (!valueIsString(text) || !text) return new Date();
  const patterns = [dateFormat, moment.ISO_8601, DATE_PICKER_FORMATS[mode]];
  for (const pattern of patterns) {
    const date = pattern && moment(text, pattern, LANGUAGE, true);
    if (date && date.isValid()) return date.toDate();
  }
  return new Date();
}
