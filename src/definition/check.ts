import { collectControls, eventsOf } from './check/controls';
import { namesOf } from './check/names';
import { walker } from './check/walk';
import { processes } from './processes';
import type { BuildOrders } from './types';

const {
  branchPrice,
  checkBranchHours,
  defaultPicture,
  mergeLocation,
  openOrder,
  secondServiceCard,
  secondServiceCustomer,
  showLoader,
} = processes;

/** These have no steps on purpose. */
const EMPTY: readonly string[] = [branchPrice, checkBranchHours, defaultPicture, openOrder].map(
  ({ id }) => id,
);

/** No page calls these: guests give no notes, and the second card service is not connected. */
const UNCALLED: readonly string[] = [mergeLocation, secondServiceCard, secondServiceCustomer].map(
  ({ id }) => id,
);

/**
 * Looks for what would go wrong in the shopper's hands: steps that nobody wrote, misspelt names,
 * values that never come, a loader that covers the app for good, steps that nothing starts.
 */
export function check(
  definition: BuildOrders,
  places: Map<string, string>,
  kept: readonly string[],
): string[] {
  const { functions, appProcesses = {} } = definition;
  const faults = new Set<string>();
  const fault = (place: string, what: string) => void faults.add(`${place}: ${what}`);
  const controls = collectControls(definition, (what) => fault('pages', what));
  const { walk, walked } = walker(definition, controls, places, fault);

  for (const [id, process] of Object.entries(appProcesses)) {
    const { name, functions: steps, callbacks, shopperOnly } = process;
    const place = `process ${name}`;
    if (id === showLoader.id) continue;
    if (steps) walk(steps, place, { answers: namesOf(callbacks), byMessage: !shopperOnly });
    else if (!EMPTY.includes(id)) fault(place, `no steps (${id})`);
  }
  for (const { control, page } of controls.values())
    for (const { type, process } of eventsOf(control))
      walk(process, `${places.get(page) ?? page} ${control.tag} ${control.id} ${type}`, {});

  const called = new Set([...walked].map((id) => functions?.[id]?.appProcessDetails?.id));
  for (const [id, { name, shopperOnly, runingOnCloud }] of Object.entries(appProcesses))
    if (shopperOnly && !runingOnCloud && !called.has(id) && !UNCALLED.includes(id))
      fault(`process ${name}`, 'nothing starts it');
  for (const id of kept) if (!walked.has(id)) walk([id], places.get(id) ?? id, { unbound: true });
  // what this process opens, its callers close
  const opener = appProcesses[showLoader.id]?.functions ?? [];
  for (const id of namesOf(functions))
    if (!walked.has(id) && !opener.includes(id)) {
      fault(places.get(id) ?? id, 'nothing starts this step');
      walk([id], places.get(id) ?? id, { unbound: true });
    }

  return [...faults].sort();
}
