import { collectControls, eventsOf, listFaults } from './check/controls';
import { loaderTest } from './check/loader';
import { ANSWER, isGive, nameFaults, namesOf } from './check/names';
import { outcomes } from './check/outcomes';
import { referencesIn } from './check/values';
import type { BuildOrders, FunctionRecord } from './types';

/** What the run around a record lets it do. */
interface Run {
  /** The answers of the process, when it is one. */
  answers?: readonly string[];
  /** Inside a computed value or a turn of a loop. */
  gives?: boolean;
  /** Nothing runs the record. */
  unbound?: boolean;
}

/** These have no steps on purpose. */
const EMPTY_PROCESSES = [
  '_PRECIO_SUCURSAL',
  '_AbrirPedido',
  '_UTILS_VerificarHorarioSucursal',
  'Imagen default',
];

/** Its callers close what it opens. */
const OPENS_LOADER = 'Habilitar Loader';

/**
 * Looks for what would go wrong in the shopper's hands: steps that nobody wrote, misspelt names,
 * values that never come, a loader that covers the app for good.
 */
export function check(definition: BuildOrders, places: Map<string, string>): string[] {
  const { functions = {}, appProcesses = {}, pages = {} } = definition;
  const faults = new Set<string>();
  const fault = (place: string, what: string) => faults.add(`${place}: ${what}`);
  const { always, ever } = outcomes(functions, appProcesses);
  const closesLoader = loaderTest(functions, appProcesses, always);
  const controls = collectControls(definition, (what) => fault('pages', what));

  const checkValues = (record: FunctionRecord, place: string, run: Run) => {
    const found = referencesIn(record.entryVars);
    for (const id of found.outputs)
      if (!functions[id] && !run.unbound) fault(place, `no record ${id} to read from`);
    for (const id of found.pages) if (!pages[id]) fault(place, `no page ${id}`);
    const named = [...found.controls, ...found.fills.map(({ listControlId }) => listControlId)];
    for (const id of named) if (!controls.has(id)) fault(place, `no control ${id}`);
    for (const fill of found.fills)
      listFaults(fill, controls).forEach((what) => fault(place, what));
    for (const list of found.computed) {
      const first = places.get(list[0] ?? '') ?? '';
      if (!always(list, isGive))
        fault(first.startsWith(place) ? first : place, 'a computed value has a way without `give`');
      walk(list, place, { gives: true, unbound: run.unbound });
    }
    for (const { type, process } of found.events) walk(process, `${place} ${type}`, {});
  };

  const checkRun = (record: FunctionRecord, place: string, run: Run) => {
    if (run.unbound) return;
    const answer = record.function.startsWith(ANSWER) && record.function.slice(ANSWER.length);
    if (answer !== false && !run.answers?.includes(answer))
      fault(place, `nobody hears the answer "${answer}" here`);
    if (isGive(record) && !run.gives) fault(place, '`give` ends no value here');
  };

  const walked = new Set<string>();
  /** Goes through a list and all that it may run; `place` names the list. */
  function walk(ids: readonly string[], place: string, run: Run) {
    if (!closesLoader(ids, !!run.answers)) fault(place, 'the loader stays open on some way');
    for (const id of ids) {
      const record = functions[id];
      const key = `${id} ${run.answers?.join()} ${run.gives}`;
      if (!record) fault(place, `no record ${id}`);
      if (!record || walked.has(key)) continue;
      walked.add(key).add(id);
      const at = places.get(id) ?? place;
      for (const what of nameFaults(record, appProcesses[record.appProcessDetails?.id ?? '']))
        fault(at, what);
      checkRun(record, at, run);
      const turn = record.callback?.onIteration;
      // a turn that could end, and does not, holds the loop for half a minute
      if (record.function === 'forEach' && ever(turn, isGive) && !always(turn, isGive))
        fault(at, 'a turn has a way without `give`');
      checkValues(record, at, run);
      for (const [name, list] of Object.entries(record.callback ?? {}))
        walk(list, `${at}/${name}`, name === 'onIteration' ? { ...run, gives: true } : run);
    }
  }

  for (const [id, process] of Object.entries(appProcesses)) {
    if (process.name === OPENS_LOADER) process.functions?.forEach((step) => walked.add(step));
    else if (process.functions)
      walk(process.functions, `process ${process.name}`, { answers: namesOf(process.callbacks) });
    else if (!EMPTY_PROCESSES.includes(process.name))
      fault(`process ${process.name}`, `no steps (${id})`);
  }
  for (const { control, page } of controls.values())
    for (const { type, process } of eventsOf(control))
      walk(process, `${places.get(page) ?? page} ${control.tag} ${control.id} ${type}`, {});
  for (const id of namesOf(functions))
    if (!walked.has(id)) walk([id], places.get(id) ?? id, { unbound: true });

  return [...faults].sort();
}
