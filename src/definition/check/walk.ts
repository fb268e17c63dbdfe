import { isUnused } from '../ids';
import { processes } from '../processes';
import type { BuildOrders, FunctionRecord } from '../types';

import { listFaults, nameOf, type Controls } from './controls';
import { loaderTest } from './loader';
import { answerOf, isGive, missingInputs, nameFaults } from './names';
import { outcomes } from './outcomes';
import { scriptFaults } from './scripts';
import { silenceTest } from './silence';
import { referencesIn } from './values';

/** What the run around a record lets it do. */
interface Run {
  /** The answers of the process, when it is one. */
  answers?: readonly string[];
  /** Inside a computed value or a turn of a loop. */
  gives?: boolean;
  /** Nothing runs the record. */
  unbound?: boolean;
  /** Others can start it through a message. */
  byMessage?: boolean;
  /** The steps around it, each with the list that it stands in. */
  lists?: Record<string, string>;
}

/** They change who is signed in, or what the shop keeps about the member. */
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

/** A message that chose the control could hide the whole app; a step that names one cannot. */
const showsNamedControl = ({ appProcessDetails, entryVars }: FunctionRecord) =>
  appProcessDetails?.id === processes.showControl.id && entryVars?.Control?.source === 'elements';

/** Goes through lists of steps and all that they may run, and tells what is wrong there. */
export function walker(
  definition: BuildOrders,
  controls: Controls,
  places: Map<string, string>,
  fault: (place: string, what: string) => void,
) {
  const { functions = {}, appProcesses = {}, pages = {} } = definition;
  const tellSilence = silenceTest(definition);
  const { always, ever } = outcomes(functions, appProcesses);
  const findOpenLoader = loaderTest(functions, appProcesses, always);

  const checkReferences = (record: FunctionRecord, place: string, run: Run) => {
    const found = referencesIn(record.entryVars);
    for (const id of found.outputs) {
      if (!functions[id] && !run.unbound) fault(place, `no record ${id} to read from`);
      const silence = tellSilence(id, run.lists?.[id]);
      if (silence) fault(place, silence);
    }
    for (const id of found.pages) {
      if (!pages[id]) fault(place, `no page ${id}`);
      else if (pages[id].unused && !isUnused(place)) fault(place, `the page ${id} is unused`);
    }
    if (!isUnused(place)) found.transitions.forEach(({ pageId }) => opened.add(pageId));
    for (const name of found.placeholders) fault(place, `the text gets no value "${name}"`);
    const lists = found.fills.map(({ listControlId }) => listControlId);
    for (const id of [...found.controls, ...lists])
      if (!controls.has(id)) fault(place, `no page has ${nameOf(id)}`);
    for (const fill of found.fills)
      listFaults(fill, controls).forEach((what) => fault(place, what));
    for (const { type, process } of found.events) walk(process, `${place} ${type}`, {});
    for (const list of found.computed) checkComputed(list, place, run);
  };

  const checkComputed = (list: readonly string[], place: string, run: Run) => {
    const first = places.get(list[0] ?? '') ?? '';
    if (!always(list, isGive))
      fault(first.startsWith(place) ? first : place, 'a computed value has a way without `give`');
    walk(list, place, { ...run, answers: undefined, gives: true });
  };

  const checkEnding = (record: FunctionRecord, place: string, run: Run) => {
    if (run.unbound) return;
    const answer = answerOf(record);
    if (answer && !run.answers?.includes(answer))
      fault(place, `nobody hears the answer "${answer}" here`);
    if (isGive(record) && !run.gives) fault(place, '`give` ends no value here');
  };

  const checkRecord = (record: FunctionRecord, place: string, run: Run) => {
    const process = appProcesses[record.appProcessDetails?.id ?? ''];
    const own = [...nameFaults(record, process), ...scriptFaults(record)];
    if (!isUnused(place)) own.push(...missingInputs(record, process));
    own.forEach((what) => fault(place, what));
    checkEnding(record, place, run);
    const isForShopper = process?.shopperOnly && !showsNamedControl(record);
    if (run.byMessage && (isForShopper || ACCOUNT_KINDS.includes(record.function)))
      fault(place, 'a message of others can start this: its process needs `shopperOnly`');
    const turn = record.callback?.onIteration;
    // a turn that could end, and does not, holds the loop for half a minute
    if (record.function === 'forEach' && ever(turn, isGive) && !always(turn, isGive))
      fault(place, 'a turn has a way without `give`');
    checkReferences(record, place, run);
  };

  const walked = new Set<string>();
  const opened = new Set<string>();
  const walkedRuns = new Set<string>();

  /** `place` names the list; records have places of their own. */
  function walk(ids: readonly string[], place: string, run: Run) {
    const opener = findOpenLoader(ids, !!run.answers);
    if (opener) fault(places.get(opener) ?? place, 'the loader stays open on some way');
    for (const id of ids) {
      const record = functions[id];
      const key = `${id} ${run.answers?.join()} ${run.gives} ${run.byMessage}`;
      if (!record) fault(place, `no record ${id}`);
      if (!record || walkedRuns.has(key)) continue;
      walkedRuns.add(key);
      walked.add(id);
      const at = places.get(id) ?? place;
      checkRecord(record, at, run);
      for (const [name, list] of Object.entries(record.callback ?? {})) {
        const lists = { ...run.lists, [id]: name };
        const gives = run.gives || name === 'onIteration';
        walk(list, `${at}/${name}`, { ...run, gives, lists });
      }
    }
  }

  return { walk, walked: walked as ReadonlySet<string>, opened: opened as ReadonlySet<string> };
}
