import moment from 'moment';
import 'moment/locale/es';

import { textOf } from '@/shell/textForms';
import { valueIsNumber, valueIsString } from '@/shell/values';

// Importing a locale of moment also makes it the default, so this sets English again.
moment.locale('en');
// Reads all two-digit years as 20xx, for the expiry of cards. Moment would read 69 to 99 as 19xx.
moment.parseTwoDigitYear = (year) => 2000 + Number(year);

interface DateFormats {
  from: string;
  to: string;
  locale?: unknown;
}

/**
 * Converts a date to another format, in local time. The format "x" means milliseconds and returns a
 * number. Text must match `from` completely, because moment would guess missing parts.
 */
export function dateText(value: unknown, { from, to, locale }: DateFormats) {
  const date =
    valueIsNumber(value) || valueIsString(value)
      ? moment(value, from, valueIsString(value))
      : undefined;
  if (!date?.isValid()) throw new Error(`[${textOf(value)}] is no date of the form ${from}`);
  return to === 'x' ? date.valueOf() : date.locale(locale === 'spanish' ? 'es' : 'en').format(to);
}
