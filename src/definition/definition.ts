import { configuration } from './configuration';
import type { Process, Step, Steps } from './dsl';
import { isUnused } from './ids';
import type { ControlSource, PageSource, SideMenuSource } from './pageSource';
import { processes, type Bodies, type ProcessKey } from './processes';
import { addressCheck } from './services/addressCheck';
import { algolia } from './services/algolia';
import { conekta } from './services/conekta';
import { imageResizer } from './services/imageResizer';
import { productInformation } from './services/productInformation';
import { sheetRows } from './services/sheetRows';
import { smsVerification } from './services/smsVerification';
import { templateEmail } from './services/templateEmail';
import { voiceCalls } from './services/voiceCalls';
import type { AppProcessRecord, BuildOrders } from './types';
import { writer, type Written } from './writer';

/** The exports of a flow's file that become part of the definition. */
export interface Flow {
  bodies?: Bodies;
  /** Steps that pages and other flows run by their ids. */
  handlers?: Steps;
  /**
   * Steps that this app never runs. They stay in the definition because their ids are known outside
   * this project, but the app ships without them.
   */
  kept?: Steps;
}

export interface Sources {
  /** Flows by file, such as "account/logIn". */
  flows: Record<string, Flow>;
  pages: Record<string, PageSource>;
  sideMenu?: SideMenuSource;
}

const services = [
  addressCheck,
  algolia,
  conekta,
  imageResizer,
  productInformation,
  sheetRows,
  smsVerification,
  templateEmail,
  voiceCalls,
];

const declare = (names: readonly string[]) =>
  names.length > 0
    ? Object.fromEntries(names.map((name) => [name, { type: 'string' }]))
    : undefined;

const bodiesOf = (flows: Sources['flows'], faults: string[]) => {
  const bodies: Partial<Record<ProcessKey, { place: string; steps: Steps }>> = {};
  for (const [file, flow] of Object.entries(flows))
    for (const [name, steps] of Object.entries(flow.bodies ?? {})) {
      const key = name as ProcessKey;
      if (bodies[key]) faults.push(`${file}: "${key}" already has steps in ${bodies[key].place}`);
      else bodies[key] = { place: `${file} ${key}`, steps };
    }
  return bodies;
};

function firstHeading(control: PageSource | ControlSource): string | undefined {
  if (control.isHidden) return undefined;
  if (control.tag === 'text' && control.heading) return String(control.text);
  const bar = control.tag === 'page' ? control.topNavigationBar : undefined;
  const parts = [bar, ...(control.controls ?? [])] as (ControlSource | undefined)[];
  return parts.reduce<string | undefined>(
    (found, part) => found || (part && firstHeading(part)),
    '',
  );
}

/** Reports exported steps that no page and no flow runs. */
function findUnusedExports(flows: Sources['flows'], { steps, faults }: Written) {
  // compares the inputs, because functions such as `withId` copy a step, but not its inputs
  const used = new Set([...steps.values()].map(({ inputs }) => inputs));
  for (const [file, flow] of Object.entries(flows))
    for (const [name, exported] of Object.entries(flow)) {
      const own = [exported].flat().filter((one?: Partial<Step>) => one?.function) as Step[];
      if (own.length > 0 && !own.some(({ inputs }) => used.has(inputs)))
        faults.push(`${file}: nothing runs the exported steps \`${name}\``);
    }
}

export function buildDefinition({ flows, pages, sideMenu }: Sources) {
  const written: Written = { functions: {}, places: new Map(), steps: new Map(), faults: [] };
  const write = (flow: string) => writer(flow, written);
  const bodies = bodiesOf(flows, written.faults);

  const recordOf = ([key, process]: [string, Process]): [string, AppProcessRecord] => {
    const body = bodies[key as ProcessKey];
    const record: AppProcessRecord = {
      name: process.name,
      description: process.description ?? process.name,
      functions: body && write(body.place).list(body.steps),
      inputData: declare(process.inputs),
      callbacks: declare(process.callbacks),
      runingOnCloud: process.cloud ?? false,
      shopperOnly: process.shopperOnly,
      customerCloudProcessId: process.customerCloudProcessId,
    };
    return [process.id, record];
  };

  const appProcesses = Object.fromEntries(Object.entries<Process>(processes).map(recordOf));
  const kept = Object.entries(flows).flatMap(([file, flow]) => {
    write(file).list(flow.handlers ?? []);
    return write(file).list(flow.kept ?? []);
  });
  const named = Object.entries(pages).map(([file, page]): [string, PageSource] => {
    const label = page.label ?? firstHeading(page);
    if (!label) written.faults.push(`${file}: a page without a heading needs a label`);
    written.places.set(page.id, file);
    return [file, { ...page, label, ...(isUnused(file) && { unused: true }) }];
  });
  const definition = {
    ...configuration,
    apis: Object.fromEntries(services.map(({ api }) => [api.id, api.record])),
    appProcesses,
    functions: written.functions,
    menus: sideMenu ? { sideMenu: write('sideMenu').data(sideMenu) } : {},
    pages: Object.fromEntries(named.map(([file, page]) => [page.id, write(file).data(page)])),
  } as BuildOrders;
  findUnusedExports(flows, written);
  return { definition, kept, ...written };
}
