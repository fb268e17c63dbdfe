import type { AppProcessRecord, BuildOrders, FunctionRecord } from '../types';

import { answerOf } from './names';

/** They choose which steps run, and have nothing to tell them. */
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

/** They do something, and tell at most why it failed. */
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

/** As flows call them. */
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

/** As a text writes it for `runScript`, and a function for `runCode`. */
const runsWithoutValue = (code: string, list: string) =>
  [...code.matchAll(/callCallback\([^,;]*\)|return \[[^,\]]*\]/g)].some(([ending]) =>
    ending.includes(`'${list}'`),
  );

/**
 * Finds what reads a step that tells nothing: put between the data and its reader, such a step takes
 * the data's place without a word. `list` is that of the step in which the reader stands, if any.
 */
export function silenceTest({ functions = {}, appProcesses = {} }: BuildOrders) {
  const answersWithValue = (ids: readonly string[], answer: string, seen: Set<string>): boolean =>
    ids.some((id) => {
      const record = functions[id];
      if (!record || seen.has(id)) return false;
      seen.add(id);
      return (
        (answerOf(record) === answer && !!record.entryVars?.returnData) ||
        Object.values(record.callback ?? {}).some((list) => answersWithValue(list, answer, seen))
      );
    });

  const isSilentAnswer = (process: AppProcessRecord | undefined, answer: string) =>
    !!process?.functions &&
    !(process.runingOnCloud && answer === 'onError') &&
    !answersWithValue(process.functions, answer, new Set());

  const isSilent = (record: FunctionRecord, list?: string) => {
    const { function: kind, entryVars, appProcessDetails } = record;
    if (DECISIONS.includes(kind)) return true;
    if (DEEDS.includes(kind)) return list === undefined || DONE.test(list);
    if (list === undefined) return false;
    if (kind === 'l') return runsWithoutValue(String(entryVars?.O?.value), list);
    return kind === 'appProcess' && isSilentAnswer(appProcesses[appProcessDetails?.id ?? ''], list);
  };

  return (id: string, list?: string) => {
    const record = functions[id];
    if (!record || !isSilent(record, list)) return undefined;
    const word = WORDS[record.function] ?? record.function;
    return `"${word}" gives no data here: name the step that has it, as('name', …), and read out('name')`;
  };
}
