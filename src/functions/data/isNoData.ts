import { objectIsEmpty, valueIsNullOrUndef } from '@/shell/values';

/** Nothing, or a record or list without members; 0, false and "" are data. */
export const isNoData = (value: unknown) =>
  valueIsNullOrUndef(value) || (typeof value === 'object' && objectIsEmpty(value));
