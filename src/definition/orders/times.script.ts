import { readNumber } from '../catalogue/offers.script';

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/**
 * Prepares records for a list that is sorted by time. An invalid time becomes "", which sorts as
 * the oldest. Any other text would sort as the newest.
 */
export const readTimes = ({ records, time }: { records?: object; time: string }) =>
  Object.fromEntries(
    Object.entries(records ?? {}).flatMap(([id, record]: [string, unknown]) =>
      isRecord(record) ? [[id, { ...record, [time]: readNumber(record[time]) || '' }]] : [],
    ),
  );
