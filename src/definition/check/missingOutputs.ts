import type { AppProcessRecord, BuildOrders, FunctionRecord } from '../types';

import { calledCallback } from './names';

/** Functions that only decide which steps run next. They never have an output. */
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

/** Functions that have no output if they succeed. If they fail, their output is the error. */
const ACTIONS = [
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
const SUCCESS_CALLBACK = /^(suc+ess|then|finally|on(Done|End|Success))/;

/** The names by which flows call these built-in functions. The error messages below use them. */
const NAMES_IN_FLOWS: Record<string, string | undefined> = {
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
 * Whether a script runs the callback with the name `list` without passing a value to it. Scripts of
 * `runScript` do so with `callCallback('name')`, and those of `runCode` with `return ['name']`.
 */
const runsWithoutValue = (code: string, list: string) =>
  [...code.matchAll(/callCallback\([^,;]*\)|return \[[^,\]]*\]/g)].some(([ending]) =>
    ending.includes(`'${list}'`),
  );

/**
 * Returns a function that reports a step if it reads the output of another step that has none. A
 * common mistake is `result()` inside a `when`: there, it means the output of the `when`.
 *
 * The function takes the `id` of the step whose output is read. If the reading step is inside a
 * callback of that step, `list` is the name of the callback.
 */
export function missingOutputTest({ functions = {}, appProcesses = {} }: BuildOrders) {
  const passesValue = (ids: readonly string[], callback: string, seen: Set<string>): boolean =>
    ids.some((id) => {
      const record = functions[id];
      if (!record || seen.has(id)) return false;
      seen.add(id);
      return (
        (calledCallback(record) === callback && !!record.entryVars?.returnData) ||
        Object.values(record.callback ?? {}).some((list) => passesValue(list, callback, seen))
      );
    });

  const isSilentCallback = (process: AppProcessRecord | undefined, callback: string) =>
    !!process?.functions &&
    !(process.runingOnCloud && callback === 'onError') &&
    !passesValue(process.functions, callback, new Set());

  const isSilent = (record: FunctionRecord, list?: string) => {
    const { function: functionName, entryVars, appProcessDetails } = record;
    if (DECISIONS.includes(functionName)) return true;
    if (ACTIONS.includes(functionName)) return list === undefined || SUCCESS_CALLBACK.test(list);
    if (list === undefined) return false;
    if (functionName === 'l') return runsWithoutValue(String(entryVars?.O?.value), list);
    return (
      functionName === 'appProcess' &&
      isSilentCallback(appProcesses[appProcessDetails?.id ?? ''], list)
    );
  };

  return (id: string, list?: string) => {
    const record = functions[id];
    if (!record || !isSilent(record, list)) return undefined;
    const name = NAMES_IN_FLOWS[record.function] ?? record.function;
    return `this reads the output of "${name}", which has none: use as('name', …) and out('name')`;
  };
}
