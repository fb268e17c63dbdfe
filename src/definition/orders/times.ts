import { compute, give, last, type Value } from '../author';
import { globalFormatter } from '../kinds';

/** A moment in milliseconds as the shopper's calendar and clock tell it. */
export const timeText = (moment: Value, format: string) =>
  compute(
    globalFormatter({
      originData: moment,
      originType: 'date',
      originTypeDetail: 'x',
      targetType: 'date',
      targetTypeDetail: format,
    }),
    give(last()),
  );
