import type { AppProcessRecord, BuildOrders, FunctionRecord } from '../types';

import { calledCallback } from './names';

/** Functions that only decide which steps run next, and have no data for them. */
const DECISIONS = [
  'basedOnCurrentOs',
  'conditional',
  'confirmationAlert',
  'debounce',
  'isCoordinateInsidePoligon',
  'isLoggedIn',
  'isUndefined',
  'regexTest',
  'regexTest2',
  'setTimeOut',
  'startAlone',
  'switch',
];

/** Functions that do something, but have no data for the next steps except an error. */
const DEEDS = [
  'backSreen',
  'deleteAllDataLocal',
  'deleteDataDB',
  'deleteDataLocal',
  'endAlone',
  'login',
  'loginWithApple',
  'loginWithFacebook',
  'loginWithGoogle',
  'logout',
  'modifyDOM',
  'openSideMenu',
  'pushCollectionDOM',
  'sendPush',
  'setAppValue',
  'setDataDB',
  'setDataLocal',
  'setPageValue',
  'setUserCustomData',
  'signIn',
  'toggleBottomMenu',
  'togglePageLoader',
  'updateAuthInfo',
];
const DONE = /^(suc+ess|then|finally|on(Done|End|Success))/;

/** What flows call these functions. */
const WORDS: Record<string, string | undefined> = {
  appProcess: 'call',
  conditional: 'when',
  isUndefined: 'ifEmpty',
  l: 'runScript',
  modifyDOM: 'modify',
  pushCollectionDOM: 'fillList',
  setPageValue: 'set',
  switch: 'choose',
  togglePageLoader: 'closeLoader',
};

/**
 * Whether a script runs the callback without a value, by `callCallback('name')` (`runScript`) or by
 * `return ['name']` (`runCode`).
 */
const runsWithoutValue = (code: string, list: string) =>
  [...code.matchAll(/callCallback\([^,;]*\)|return \[[^,\]]*\]/g)].some(([ending]) =>
    ending.includes(`'${list}'`),
  );

/**
 * Returns a function that reports references to the output of a step that has none. They arise if,
 * for example, a `when` is put around steps that read `result()`, which then means the `when`. `id`
 * is the step that is read, and `list` its callback that contains the reference, if any.
 */
export function missingOutputTest({ functions = {}, appProcesses = {} }: BuildOrders) {
  const answersWithValue = (ids: readonly string[], answer: string, seen: Set<string>): boolean =>
    ids.some((id) => {
      const record = functions[id];
      if (!record || seen.has(id)) return false;
      seen.add(id);
      return (
        (calledCallback(record) === answer && !!record.entryVars?.returnData) ||
        Object.values(record.callback ?? {}).some((list) => answersWithValue(list, answer, seen))
      );
    });

  const isSilentAnswer = (process: AppProcessRecord | undefined, answer: string) =>
    !!process?.functions &&
    !(process.runingOnCloud && answer === 'onError') &&
    !answersWithValue(process.functions, answer, new Set());

  const isSilent = (record: FunctionRecord, list?: string) => {
    const { function: functionName, entryVars, appProcessDetails } = record;
    if (DECISIONS.includes(functionName)) return true;
    if (DEEDS.includes(functionName)) return list === undefined || DONE.test(list);
    if (list === undefined) return false;
    if (functionName === 'l') return runsWithoutValue(String(entryVars?.O?.value), list);
    return (
      functionName === 'appProcess' &&
      isSilentAnswer(appProcesses[appProcessDetails?.id ?? ''], list)
    );
  };

  return (id: string, list?: string) => {
    const record = functions[id];
    if (!record || !isSilent(record, list)) return undefined;
    const word = WORDS[record.function] ?? record.function;
    return `this reads the output of "${word}", which has none: use as('name', …) and out('name')`;
  };
}
