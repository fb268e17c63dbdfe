import moment from 'moment';
import 'moment/locale/es';

import { textOf } from '@/shell/textForms';
import { valueIsNumber, valueIsString } from '@/shell/values';

// Loading a language also chooses it for everybody.
moment.locale('en');
// Cards expire in this century, also those of '69 and later.
moment.parseTwoDigitYear = (year) => 2000 + Number(year);

interface DateFormats {
  from: string;
  to: string;
  locale?: unknown;
}

/**
 * A date in another format, in local time; "x" stands for milliseconds, as a number. A text has to
 * be whole: of half a date the rest would be made up.
 */
export function dateText(value: unknown, { from, to, locale }: DateFormats) {
  const date =
    valueIsNumber(value) || valueIsString(value)
      ? moment(value, from, valueIsString(value))
      : undefined;
  if (!date?.isValid()) throw new Error(`[${textOf(value)}] is no date of the form ${from}`);
  return to === 'x' ? date.valueOf() : date.locale(locale === 'spanish' ? 'es' : 'en').format(to);
}
