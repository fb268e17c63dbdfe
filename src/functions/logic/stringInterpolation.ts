import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';

/** Returns its input, a text whose placeholders were filled in when the inputs were evaluated. */
export const callableStringInterpolation = ({ entryVars }: CallableArgs) =>
  entryVars[KEYS.INTERPOLATION];
