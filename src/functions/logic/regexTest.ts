import type { CallableArgs } from '@/processor/types';
import { failureText } from '@/shell/textForms';
import { valueIsNullOrUndef, valueIsString } from '@/shell/values';

function readPattern({ regex, basicRegex }: Record<string, unknown>, knowsBasic: boolean) {
  if (valueIsString(regex)) return new RegExp(regex);
  // A `basicRegex` must match the whole text. Without anchors, "[0-9]*" would match any text.
  const isBasic = knowsBasic && valueIsNullOrUndef(regex) && valueIsString(basicRegex);
  if (isBasic) return new RegExp(`^(?:${basicRegex})$`);
  throw new Error('The pattern is not a text');
}

/** Runs `isTrue` or `isFalse`, depending on whether a text matches a pattern. */
export const regexTestBuilder =
  (knowsBasic = false) =>
  ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const { stringToEvalue: text } = entryVars;
    let matches: boolean;
    try {
      if (!valueIsString(text)) throw new Error('The value to test is not a text');
      matches = readPattern(entryVars, knowsBasic).test(text);
    } catch (error) {
      void executeProcesses(functionId, callbacks.onError, failureText(error));
      return;
    }
    void executeProcesses(undefined, matches ? callbacks.isTrue : callbacks.isFalse);
  };
