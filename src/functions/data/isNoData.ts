import { objectIsEmpty, valueIsNullOrUndef } from '@/shell/values';

/** True for null, undefined, {} and []. The values 0, false and "" count as data. */
export const isNoData = (value: unknown) =>
  valueIsNullOrUndef(value) || (typeof value === 'object' && objectIsEmpty(value));
