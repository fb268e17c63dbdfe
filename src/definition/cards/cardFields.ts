import { globalFormatter } from '../builtInFunctions';
import type { Steps, Value } from '../dsl';

/** Returns a part of an expiry date such as "07/40": the month for "MM", the year for "YYYY". */
export const dateOnCard = (
  date: Value,
  part: string,
  callbacks?: { success: Steps; error: Steps },
) =>
  globalFormatter(
    {
      originData: date,
      originType: 'date',
      originTypeDetail: 'MM/YY',
      targetType: 'date',
      targetTypeDetail: part,
      locale: 'spanish',
    },
    callbacks,
  );

export const withoutBlanks = (text: Value) =>
  globalFormatter({ originData: text, originType: 'string', targetType: 'noSpaces' });
