import moment from 'moment';

import { valueIsRecord, valueIsString } from '@/shell/values';

/** The calendar fails on a text that is no date: such a text counts as none. */
export const readDay = (text: unknown) =>
  valueIsString(text) && moment(text, 'YYYY-MM-DD', true).isValid() ? text : undefined;

const CHOSEN = { selected: true, color: '#1087ff' };

/** The present day stands out, unless the page marks it otherwise. */
export function markDays(current: string | undefined, markedDates: unknown) {
  const days: Record<string, object> = current ? { [current]: CHOSEN } : {};
  for (const [day, marking] of Object.entries(valueIsRecord(markedDates) ? markedDates : {})) {
    if (readDay(day) && valueIsRecord(marking)) days[day] = marking;
  }
  return days;
}
