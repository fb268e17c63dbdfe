import type { Geopoint } from 'geofire-common';

import { valueIsArray, valueIsNumber } from '@/shell/values';

export const isLocation = (value: unknown): value is Geopoint =>
  valueIsArray(value) && valueIsNumber(value[0]) && valueIsNumber(value[1]);
