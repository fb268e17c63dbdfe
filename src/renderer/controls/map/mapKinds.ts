import type { MapType } from '@/components/atoms/ControlMap/types';
import { valueIsConstant, valueIsOneOfAssertions } from '@/shell/values';

import { mapThemeStyles } from './mapThemeStyles';

type MapTheme = keyof typeof mapThemeStyles;

const types: MapType[] = ['standard', 'satellite', 'hybrid'];

export const valueIsMapType = valueIsOneOfAssertions(types.map(valueIsConstant)) as (
  value: unknown,
) => value is MapType;

export const valueIsMapTheme = valueIsOneOfAssertions(
  Object.keys(mapThemeStyles).map(valueIsConstant),
) as (value: unknown) => value is MapTheme;
