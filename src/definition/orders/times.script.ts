import { readNumber } from '../catalogue/offers.script';

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/**
 * Records for a list that orders by their time: what is no number is left empty there, which counts
 * as the oldest. As a text it would stand above the newest for ever.
 */
export const readTimes = ({ records, time }: { records?: object; time: string }) =>
  Object.fromEntries(
    Object.entries(records ?? {}).flatMap(([id, record]: [string, unknown]) =>
      isRecord(record) ? [[id, { ...record, [time]: readNumber(record[time]) || '' }]] : [],
    ),
  );
