import type { CallableArgs } from '@/processor/types';
import { textOf } from '@/shell/textForms';
import { valueIsRecord } from '@/shell/values';

const position = (name: string) => Number(/\d+$/.exec(name)?.[0] ?? 0);

/** Sorts by the number in the name, so that "value2" comes before "value10". */
const sortDynamicCases = (cases: Record<string, unknown>) =>
  Object.entries(cases).sort(([a], [b]) => position(a) - position(b));

export const concatBuilder =
  () =>
  ({ entryVars }: CallableArgs) => {
    const { value1, value2, value3, valueDynamic } = entryVars;
    const given = [value1, value2, value3].filter((value) => value !== undefined);
    const dynamic = sortDynamicCases(valueIsRecord(valueDynamic) ? valueDynamic : {});
    return [...given, ...dynamic.map(([, value]) => value)].map(textOf).join('');
  };
