import moment from 'moment';

import { valueIsRecord, valueIsString } from '@/shell/values';

/** Returns undefined for an invalid date, because the calendar would crash on it. */
export const readDay = (text: unknown) =>
  valueIsString(text) && moment(text, 'YYYY-MM-DD', true).isValid() ? text : undefined;

const CHOSEN = { selected: true, color: '#1087ff' };

/** Returns the page's markings, and highlights the `current` date if the page does not mark it. */
export function markDays(current: string | undefined, markedDates: unknown) {
  const days: Record<string, object> = current ? { [current]: CHOSEN } : {};
  for (const [day, marking] of Object.entries(valueIsRecord(markedDates) ? markedDates : {})) {
    if (readDay(day) && valueIsRecord(marking)) days[day] = marking;
  }
  return days;
}
