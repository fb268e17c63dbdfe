import { collectControls, eventsOf, unusedNames } from './check/controls';
import { namesOf } from './check/names';
import { unmatchedValues } from './check/unmatchedValues';
import { walker } from './check/walk';
import { isUnused } from './ids';
import { processes } from './processes';
import type { BuildOrders } from './types';

const {
  branchPrice,
  checkBranchHours,
  defaultPicture,
  openChat,
  openOrder,
  pendingRatings,
  saveCustomerSummaries,
  showLoader,
} = processes;

/** Processes without steps, kept because their ids are known outside this project. */
const EMPTY: readonly string[] = [branchPrice, checkBranchHours, defaultPicture, openOrder].map(
  ({ id }) => id,
);

/** Processes that are started by push messages, not by pages or flows. */
const BY_MESSAGE: readonly string[] = [openChat, pendingRatings, saveCustomerSummaries].map(
  ({ id }) => id,
);

interface Check extends ReturnType<typeof walker> {
  definition: BuildOrders;
  places: Map<string, string>;
  fault: (place: string, what: string) => void;
}

function walkProcesses({ definition, fault, walk }: Check) {
  for (const [id, process] of Object.entries(definition.appProcesses ?? {})) {
    const { name, functions: steps, callbacks, shopperOnly } = process;
    const place = `process ${name}`;
    // skips this process, because it leaves the loader open on purpose
    if (id === showLoader.id) continue;
    if (steps)
      walk(steps, place, { processCallbacks: namesOf(callbacks), byMessage: !shopperOnly });
    else if (!EMPTY.includes(id)) fault(place, `no steps (${id})`);
  }
}

/** Reports processes that nothing starts, except those in the folder `unused`. */
function findUncalled({ definition, places, fault, walked }: Check) {
  const { functions, appProcesses = {} } = definition;
  const isKept = (id = '') => isUnused(places.get(id));
  const running = [...walked].filter((id) => !isKept(id));
  const called = running.map((id) => functions?.[id]?.appProcessDetails?.id);
  const started = new Set([...called, ...BY_MESSAGE]);
  for (const [id, { name, functions: steps, runingOnCloud }] of Object.entries(appProcesses)) {
    const isOurs = steps && !runingOnCloud && !isKept(steps[0]);
    if (isOurs && !started.has(id))
      fault(`process ${name}`, 'nothing starts it: call it, or move it to `unused`');
  }
}

function findUnopened({ definition, places, fault, opened }: Check) {
  for (const { id, unused, initialPage } of Object.values(definition.pages ?? {}))
    if (!unused && !initialPage && !opened.has(id))
      fault(places.get(id) ?? id, 'nothing opens this page: use `push`, or move it to `unused`');
}

function findUnstarted({ definition, places, fault, walk, walked }: Check) {
  // `walkProcesses` skips the steps of `showLoader`, so they are missing in `walked`
  const opener = definition.appProcesses?.[showLoader.id]?.functions ?? [];
  for (const id of namesOf(definition.functions))
    if (!walked.has(id) && !opener.includes(id)) {
      fault(places.get(id) ?? id, 'nothing starts this step');
      walk([id], places.get(id) ?? id, { unbound: true });
    }
}

/**
 * Finds mistakes that would otherwise only show when a shopper uses the app: missing steps,
 * misspelt names, values that are never set, a loader that never closes, steps that nothing starts.
 */
export function check(
  definition: BuildOrders,
  places: Map<string, string>,
  kept: readonly string[],
): string[] {
  const faults = new Set<string>();
  const fault = (place: string, what: string) => void faults.add(`${place}: ${what}`);
  const controls = collectControls(definition, (what) => fault('pages', what));
  for (const name of unusedNames(controls)) fault('controlIds', `no page has ${name}`);
  const { walk, walked, opened } = walker(definition, controls, places, fault);
  const parts = { definition, places, fault, walk, walked, opened };

  walkProcesses(parts);
  for (const { control, page } of controls.values())
    for (const { type, process } of eventsOf(control))
      walk(process, `${places.get(page) ?? page} ${control.tag} ${control.id} ${type}`, {});
  findUncalled(parts);
  findUnopened(parts);
  for (const id of kept)
    if (walked.has(id))
      fault(places.get(id) ?? id, 'something runs this `kept` step: move it to its flow');
  for (const id of kept) walk([id], places.get(id) ?? id, { unbound: true });
  findUnstarted(parts);
  unmatchedValues(definition, controls, (id, what) => {
    const place = places.get(id) ?? id;
    if (!isUnused(place)) fault(place, what);
  });

  return [...faults].sort();
}
