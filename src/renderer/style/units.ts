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

/** The toolkit fails on sizes that are no finite numbers: they count as not given. */
export function computeComplexUnit(size: unknown): number | `${number}%` | undefined {
  if (valueIsString(size)) return getNumberFromUnknownOrDefault(size, 0);
  const value = getNumberFromUnknownOrDefault(valueIsRecord(size) ? size.value : size);
  if (value === undefined || !Number.isFinite(value)) return undefined;
  return valueIsRecord(size) && size.unit === '%' ? `${value}%` : value;
}
