import { pages } from '../pageIds';
import type { BuildOrders, FunctionRecord } from '../types';

import { eventsOf, nameOf, type Controls } from './controls';
import { referencesIn } from './values';

/**
 * By page: values that the page reads although nothing sets them. The check accepts these, because
 * the steps that read them also work without a value.
 */
const NEVER_GIVEN: Record<string, readonly string[]> = {
  [pages.checkout]: ['getCarrito'],
  [pages.confirmation]: ['Servicio'],
  [pages.pickupOrder]: ['Repartidor id'],
  [pages.scanner]: ['desdeCodigoBarras'],
};

/**
 * The names of the values that steps read and write. There is one `Values` for each page, one for
 * each process and one for the app values. `read` maps a name to the id of a step that reads it.
 */
class Values {
  readonly read = new Map<string, string>();
  readonly written: Set<string>;
  readonly steps = new Set<string>();
  /** The controls that steps read or write. */
  readonly controls: { id: string; step: string }[] = [];
  /** The pages that the steps open. */
  readonly next = new Set<string>();
  constructor(written: readonly string[] = []) {
    this.written = new Set(written);
  }
}

/**
 * Whether the step clears a field. The check allows this even if the field is on a closed page,
 * because otherwise the field would still contain the old text when that page opens again.
 */
const clearsField = ({ function: kind, entryVars: { property, data } = {} }: FunctionRecord) =>
  kind === 'modifyDOM' && property?.value === 'value' && (!data || data.value === '');

/** Collects what the steps of all pages and processes read and write. */
function readValues({ functions = {}, appProcesses = {} }: BuildOrders, controls: Controls) {
  const ofApp = new Values();
  const setOnPages = new Map<string, string>();
  const ofPages = new Map<string, Values>();
  const ofPage = (id: string) => {
    const values = ofPages.get(id) ?? new Values(NEVER_GIVEN[id]);
    ofPages.set(id, values);
    return values;
  };

  const collect = (record: FunctionRecord, values: Values) => {
    const key = String(record.entryVars?.key?.value);
    if (record.function === 'setPageValue') {
      values.written.add(key);
      setOnPages.set(key, record.id);
    }
    if (record.function === 'setAppValue') ofApp.written.add(key);
    const found = referencesIn(record.entryVars);
    if (!clearsField(record))
      found.controls.forEach((id) => values.controls.push({ id, step: record.id }));
    found.inputs.forEach((name) => values.read.set(name, record.id));
    found.appValues.forEach((name) => ofApp.read.set(name, record.id));
    for (const { pageId, dataToSend = {} } of found.transitions) {
      values.next.add(pageId);
      Object.keys(dataToSend).forEach((name) => ofPage(pageId).written.add(name));
    }
    for (const { listPageId, modifications } of found.fills)
      for (const { events = [] } of Object.values(modifications))
        events.forEach(({ process }) => follow(process, ofPage(listPageId)));
    for (const list of [...found.computed, ...Object.values(record.callback ?? {})])
      follow(list, values);
  };

  const follow = (ids: readonly string[] = [], values: Values) => {
    for (const id of ids) {
      const record = functions[id];
      if (!record || values.steps.has(id) || record.executionStatus === 'disabled') continue;
      values.steps.add(id);
      collect(record, values);
    }
  };

  const ofProcesses = Object.values(appProcesses).map(({ functions: steps, inputData = {} }) => {
    const inputs = new Values(Object.keys(inputData));
    follow(steps, inputs);
    return inputs;
  });
  for (const { control, page } of controls.values())
    eventsOf(control).forEach(({ process }) => follow(process, ofPage(page)));
  return { ofApp, ofPages, ofProcesses, setOnPages };
}

/**
 * Reports values that are read but never set, values that are set but never read, and steps that
 * use a control of a page which is not open. At run time, these mistakes would cause no error.
 */
export function unmatchedValues(
  definition: BuildOrders,
  controls: Controls,
  fault: (step: string, what: string) => void,
) {
  const { ofApp, ofPages, ofProcesses, setOnPages } = readValues(definition, controls);

  /**
   * Reports steps of `page` that use a control of another page. Allows this if the other page runs
   * the same step, or if `page` opens the other page. In both cases, the other page may be open
   * when the step runs.
   */
  const reportOtherPages = ({ controls: used, next }: Values, page: string) =>
    used.forEach(({ id, step }) => {
      const home = controls.get(id)?.page;
      if (home && home !== page && !next.has(home) && !ofPages.get(home)?.steps.has(step))
        fault(step, `${nameOf(id)} is on another page, which is not open when this runs`);
    });

  const reportUnset = (kind: string) => (values: Values) =>
    values.read.forEach((step, name) => {
      if (!values.written.has(name)) fault(step, `nothing sets the ${kind} "${name}"`);
    });
  const all = [...ofProcesses, ...ofPages.values()];
  for (const [name, step] of setOnPages)
    if (!all.some(({ read }) => read.has(name)))
      fault(step, `nothing reads the page value "${name}"`);
  reportUnset('app value')(ofApp);
  ofProcesses.forEach(reportUnset('process input'));
  ofPages.forEach(reportUnset('page value'));
  ofPages.forEach(reportOtherPages);
}
