import { valueIsArray, valueIsNullOrUndef, valueIsString } from '@/shell/values';

const ADMINISTRATIVE = [1, 2, 3, 4, 5].map((level) => `administrative_area_level_${level}`);

const ALL_TYPES = [
  ...ADMINISTRATIVE,
  ...['colloquial_area', 'country', 'establishment', 'finance', 'floor', 'food'],
  ...['general_contractor', 'geocode', 'health', 'intersection', 'locality', 'natural_feature'],
  ...['neighborhood', 'place_of_worship', 'political', 'point_of_interest', 'post_box'],
  ...['postal_code', 'postal_code_prefix', 'postal_code_suffix', 'postal_town', 'premise'],
  ...['room', 'route', 'street_address', 'street_number', 'sublocality'],
  ...[4, 5, 3, 2, 1].map((level) => `sublocality_level_${level}`),
  'subpremise',
];

const byRawType = new Map([
  ['(regions)', ['country', 'geocode', 'locality']],
  ['(cities)', ['postal_town', 'political', 'neighborhood']],
  ['geocode', ['geocode']],
  [
    'address',
    [
      ...['colloquial_area', 'intersection', 'post_box', 'postal_code'],
      ...['postal_code_prefix', 'postal_code_suffix', 'postal_town'],
    ],
  ],
  ['establishment', ['establishment']],
]);

export const getPlaceTypesFromRawType = (rawType: string): string[] => byRawType.get(rawType) ?? [];

export function autocompleteTypesToFilter(types: unknown): string[] {
  if (valueIsNullOrUndef(types)) return ALL_TYPES;
  const rawTypes = valueIsArray(types) ? types : [types];
  return rawTypes.filter(valueIsString).flatMap(getPlaceTypesFromRawType);
}
