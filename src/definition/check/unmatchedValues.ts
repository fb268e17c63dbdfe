import { pages } from '../pageIds';
import type { BuildOrders, FunctionRecord } from '../types';

import { eventsOf, nameOf, type Controls } from './controls';
import { referencesIn } from './values';

/** Pages can be handed these, and in this shop nobody does. */
const NEVER_GIVEN: Record<string, readonly string[]> = {
  [pages.checkout]: ['getCarrito'],
  [pages.confirmation]: ['Servicio'],
  [pages.pickupOrder]: ['Repartidor id'],
  [pages.scanner]: ['desdeCodigoBarras'],
};

/** The values of a page, of a process or of the whole app; those that are read with the step. */
class Values {
  readonly read = new Map<string, string>();
  readonly written: Set<string>;
  readonly steps = new Set<string>();
  /** The controls that steps read or write. */
  readonly controls: { id: string; step: string }[] = [];
  /** The pages that it leads to. */
  readonly next = new Set<string>();
  constructor(written: readonly string[] = []) {
    this.written = new Set(written);
  }
}

/** A field keeps what was typed after its page has gone: it may be emptied from anywhere. */
const emptiesField = ({ function: kind, entryVars: { property, data } = {} }: FunctionRecord) =>
  kind === 'modifyDOM' && property?.value === 'value' && (!data || data.value === '');

/** Follows all that pages and processes run. */
function readValues({ functions = {}, appProcesses = {} }: BuildOrders, controls: Controls) {
  const ofApp = new Values();
  const setOnPages = new Map<string, string>();
  const ofPages = new Map<string, Values>();
  const ofPage = (id: string) => {
    const values = ofPages.get(id) ?? new Values(NEVER_GIVEN[id]);
    ofPages.set(id, values);
    return values;
  };

  const note = (record: FunctionRecord, values: Values) => {
    const key = String(record.entryVars?.key?.value);
    if (record.function === 'setPageValue') {
      values.written.add(key);
      setOnPages.set(key, record.id);
    }
    if (record.function === 'setAppValue') ofApp.written.add(key);
    const found = referencesIn(record.entryVars);
    if (!emptiesField(record))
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
      note(record, values);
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
 * Finds the steps that read a value which nobody writes, or set one which nobody reads, and those
 * that take a control of a page which does not show: a wrong name gives nothing, silently.
 */
export function unmatchedValues(
  definition: BuildOrders,
  controls: Controls,
  fault: (step: string, what: string) => void,
) {
  const { ofApp, ofPages, ofProcesses, setOnPages } = readValues(definition, controls);

  /** The page that comes next may be written before it shows. */
  const tellStrangers = ({ controls: used, next }: Values, page: string) =>
    used.forEach(({ id, step }) => {
      const home = controls.get(id)?.page;
      if (home && home !== page && !next.has(home) && !ofPages.get(home)?.steps.has(step))
        fault(step, `${nameOf(id)} stands on a page that this neither runs on nor opens`);
    });

  const tell = (kind: string) => (values: Values) =>
    values.read.forEach((step, name) => {
      if (!values.written.has(name)) fault(step, `no ${kind} "${name}" is ever written`);
    });
  const all = [...ofProcesses, ...ofPages.values()];
  for (const [name, step] of setOnPages)
    if (!all.some(({ read }) => read.has(name))) fault(step, `nothing reads the value "${name}"`);
  tell('value of the app')(ofApp);
  ofProcesses.forEach(tell('input'));
  ofPages.forEach(tell('value of the page'));
  ofPages.forEach(tellStrangers);
}
