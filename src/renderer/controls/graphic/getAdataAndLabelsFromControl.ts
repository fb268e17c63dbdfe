import {
  getNumberFromUnknownOrDefault,
  valueIsArray,
  valueIsNullOrUndef,
  valueIsRecord,
} from '@/shell/values';

import { shownText } from '../simple/shownText';

interface ChartSource {
  data: unknown;
  labels: unknown;
  /** Names of the properties with an entry's value and its label. */
  propValue: string;
  propLabel: string;
}

/** Converts numeric texts. Anything that does not give a finite number counts as 0. */
const numberOf = (value: unknown) => {
  const number = getNumberFromUnknownOrDefault(value, 0);
  return Number.isFinite(number) ? number : 0;
};

function entriesOf(data: unknown): unknown[] {
  if (valueIsNullOrUndef(data) || data === '') return [];
  if (valueIsArray(data)) return data;
  if (valueIsRecord(data)) return Object.values(data);
  throw new Error('The data of a chart has to be a list or a record');
}

export function getAdataAndLabelsFromControl(source: ChartSource): [number[], string[]] {
  const { labels, propValue, propLabel } = source;
  const entries = entriesOf(source.data);
  const values = entries.map((entry) => numberOf(valueIsRecord(entry) ? entry[propValue] : entry));
  if (valueIsArray(labels)) return [values, labels.map(shownText)];
  const hasLabels = entries.some((entry) => valueIsRecord(entry) && propLabel in entry);
  return [
    values,
    hasLabels
      ? entries.map((entry) => shownText(valueIsRecord(entry) ? entry[propLabel] : undefined))
      : [],
  ];
}
