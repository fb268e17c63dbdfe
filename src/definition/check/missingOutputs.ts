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

/** Error messages use these names, because flows call the built-in functions by them. */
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
 * Whether a script runs the callback without a value, by `callCallback('name')` (`runScript`) or by
 * `return ['name']` (`runCode`).
 */
const runsWithoutValue = (code: string, list: string) =>
  [...code.matchAll(/callCallback\([^,;]*\)|return \[[^,\]]*\]/g)].some(([ending]) =>
    ending.includes(`'${list}'`),
  );

/**
 * Returns a function that checks a reference to the output of the step `id`. It reports the
 * reference if this step has no output: for example, `result()` inside a `when` means the output of
 * the `when`, not that of the step around it. `list` is the name of the step's callback that
 * contains the reference, if there is one.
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
