import type { Value } from '../author';
import { globalFormatter } from '../kinds';

/** A part of the date on a card, such as "07/40". */
export const dateOnCard = (date: Value, targetTypeDetail: string) =>
  globalFormatter({
    originData: date,
    originType: 'date',
    originTypeDetail: 'MM/YY',
    targetType: 'date',
    targetTypeDetail,
    locale: 'spanish',
  });

export const withoutBlanks = (text: Value) =>
  globalFormatter({ originData: text, originType: 'string', targetType: 'noSpaces' });
