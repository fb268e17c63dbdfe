import { isUnused } from '../ids';
import { processes } from '../processes';
import type { BuildOrders, FunctionRecord } from '../types';

import { listFaults, nameOf, type Controls } from './controls';
import { loaderTest } from './loader';
import { missingOutputTest } from './missingOutputs';
import { calledCallback, isReturnValue, missingInputs, nameFaults } from './names';
import { outcomes } from './outcomes';
import { scriptFaults } from './scripts';
import { referencesIn } from './values';

/** The surroundings of a step. They decide what the step may do. */
interface Run {
  /** The callbacks of the process that contains the step. `runCallback` may run only these. */
  processCallbacks?: readonly string[];
  /** True inside a `compute` or `forEach`, where `returnValue` is allowed. */
  canReturn?: boolean;
  /** True if nothing runs the step. Checks that depend on the steps around it are then skipped. */
  unbound?: boolean;
  /** True if other apps can start the step by push message. */
  byMessage?: boolean;
  /**
   * The steps around this one. Maps the id of each to the name of its callback that contains this
   * step.
   */
  callbacks?: Record<string, string>;
}

/** Functions that change who is signed in, or the data that is stored with the member. */
const ACCOUNT_KINDS = [
  'login',
  'loginWithApple',
  'loginWithFacebook',
  'loginWithGoogle',
  'logout',
  'setUserCustomData',
  'signIn',
  'updateAuthInfo',
];

/**
 * Whether the step calls `showControl` with a fixed control. Push messages may start such a step,
 * but must not choose the control themselves: they could hide the whole app.
 */
const showsNamedControl = ({ appProcessDetails, entryVars }: FunctionRecord) =>
  appProcessDetails?.id === processes.showControl.id && entryVars?.Control?.source === 'elements';

/**
 * Returns `walk`, which checks a list of steps and everything that these steps can run. Also
 * returns the ids of the steps that `walk` has checked so far, and of the pages that they open.
 */
export function walker(
  definition: BuildOrders,
  controls: Controls,
  places: Map<string, string>,
  fault: (place: string, what: string) => void,
) {
  const { functions = {}, appProcesses = {}, pages = {} } = definition;
  const findMissingOutput = missingOutputTest(definition);
  const { always, ever } = outcomes(functions, appProcesses);
  const findOpenLoader = loaderTest(functions, appProcesses, always);

  const checkReferences = (record: FunctionRecord, place: string, run: Run) => {
    const found = referencesIn(record.entryVars);
    for (const id of found.outputs) {
      if (!functions[id] && !run.unbound) fault(place, `no record ${id} to read from`);
      const missingOutput = findMissingOutput(id, run.callbacks?.[id]);
      if (missingOutput) fault(place, missingOutput);
    }
    for (const id of found.pages) {
      if (!pages[id]) fault(place, `no page ${id}`);
      else if (pages[id].unused && !isUnused(place)) fault(place, `the page ${id} is unused`);
    }
    if (!isUnused(place)) found.transitions.forEach(({ pageId }) => opened.add(pageId));
    for (const name of found.placeholders)
      fault(place, `the template has no value for \${${name}}`);
    const lists = found.fills.map(({ listControlId }) => listControlId);
    // skips controls with a name, because `unusedNames` reports those
    for (const id of [...found.controls, ...lists])
      if (!controls.has(id) && nameOf(id) === id) fault(place, `no page has ${id}`);
    for (const fill of found.fills)
      listFaults(fill, controls).forEach((what) => fault(place, what));
    for (const { type, process } of found.events) walk(process, `${place} ${type}`, {});
    for (const list of found.computed) checkComputed(list, place, run);
  };

  const checkComputed = (list: readonly string[], place: string, run: Run) => {
    const first = places.get(list[0] ?? '') ?? '';
    if (!always(list, isReturnValue))
      fault(
        first.startsWith(place) ? first : place,
        'this `compute` does not always reach a `returnValue`',
      );
    walk(list, place, { ...run, processCallbacks: undefined, canReturn: true });
  };

  const checkEnding = (record: FunctionRecord, place: string, run: Run) => {
    if (run.unbound) return;
    const callback = calledCallback(record);
    if (callback && !run.processCallbacks?.includes(callback))
      fault(place, `runCallback('${callback}') only works in a process with this callback`);
    if (isReturnValue(record) && !run.canReturn)
      fault(place, '`returnValue` only works in `compute` or `forEach`');
  };

  const checkLoop = (record: FunctionRecord, place: string) => {
    const steps = record.callback?.onIteration;
    if (record.function !== 'forEach' || !ever(steps, isReturnValue)) return;
    if (!always(steps, isReturnValue))
      fault(
        place,
        '`onIteration` does not always reach a `returnValue`: the loop may wait 30 seconds',
      );
  };

  const checkRecord = (record: FunctionRecord, place: string, run: Run) => {
    const process = appProcesses[record.appProcessDetails?.id ?? ''];
    const own = [...nameFaults(record, process), ...scriptFaults(record)];
    if (!isUnused(place)) own.push(...missingInputs(record, process));
    own.forEach((what) => fault(place, what));
    checkEnding(record, place, run);
    const isForShopper = process?.shopperOnly && !showsNamedControl(record);
    if (run.byMessage && (isForShopper || ACCOUNT_KINDS.includes(record.function)))
      fault(place, 'other apps can start this by push message: its process needs `shopperOnly`');
    checkLoop(record, place);
    checkReferences(record, place, run);
  };

  const walked = new Set<string>();
  const opened = new Set<string>();
  const walkedRuns = new Set<string>();

  /** Checks the steps `ids`. Messages name the place of the step or, if unknown, `place`. */
  function walk(ids: readonly string[], place: string, run: Run) {
    const opener = findOpenLoader(ids, !!run.processCallbacks);
    if (opener)
      fault(places.get(opener) ?? place, 'the loader can stay open: close it in every callback');
    for (const id of ids) {
      const record = functions[id];
      const key = `${id} ${run.processCallbacks?.join()} ${run.canReturn} ${run.byMessage}`;
      if (!record) fault(place, `no record ${id}`);
      if (!record || walkedRuns.has(key)) continue;
      walkedRuns.add(key);
      walked.add(id);
      const at = places.get(id) ?? place;
      checkRecord(record, at, run);
      for (const [name, list] of Object.entries(record.callback ?? {})) {
        const callbacks = { ...run.callbacks, [id]: name };
        const canReturn = run.canReturn || name === 'onIteration';
        walk(list, `${at}/${name}`, { ...run, canReturn, callbacks });
      }
    }
  }

  return { walk, walked: walked as ReadonlySet<string>, opened: opened as ReadonlySet<string> };
}
