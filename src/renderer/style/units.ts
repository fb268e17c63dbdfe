import {
  buildValueIsShape,
  getNumberFromUnknownOrDefault,
  valueIsConstant,
  valueIsNumber,
  valueIsRecord,
  valueIsString,
} from '@/shell/values';

export const ONE_HUNDRED_PERCENT_COMPLEX_UNIT = { unit: '%', value: 100 } as const;

export const valueIsStyleComplexUnitPercentage = buildValueIsShape('StyleComplexUnitPercentage', {
  unit: valueIsConstant('%'),
  value: valueIsNumber,
});

/**
 * Converts a size of the definition to px or a percentage. Returns undefined if it is not a finite
 * number, because React Native would fail on it.
 */
export function computeComplexUnit(size: unknown): number | `${number}%` | undefined {
  if (valueIsString(size)) return getNumberFromUnknownOrDefault(size, 0);
  const value = getNumberFromUnknownOrDefault(valueIsRecord(size) ? size.value : size);
  if (value === undefined || !Number.isFinite(value)) return undefined;
  return valueIsRecord(size) && size.unit === '%' ? `${value}%` : value;
}
