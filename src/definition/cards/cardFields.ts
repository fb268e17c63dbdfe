import { globalFormatter } from '../builtInFunctions';
import type { Steps, Value } from '../dsl';

/** Returns a part of a card's expiry date, which is typed as "07/40". */
export const dateOnCard = (
  date: Value,
  targetTypeDetail: string,
  callbacks?: { success: Steps; error: Steps },
) =>
  globalFormatter(
    {
      originData: date,
      originType: 'date',
      originTypeDetail: 'MM/YY',
      targetType: 'date',
      targetTypeDetail,
      locale: 'spanish',
    },
    callbacks,
  );

export const withoutBlanks = (text: Value) =>
  globalFormatter({ originData: text, originType: 'string', targetType: 'noSpaces' });
