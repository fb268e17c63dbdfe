import { buildDefinition } from '@/definition/definition';
import type { Steps } from '@/definition/dsl';
import { pages } from '@/definition/pageIds';
import { loadSources } from '@/definition/sources';
import { sortKeys, writer, type Written } from '@/definition/writer';
import { modifyControl } from '@/functions/interface/modifyControl';
import { forEachBuilder } from '@/functions/logic/forEach';
import { appProcessBuilder } from '@/functions/processes/appProcess';
import { functionDefinitions } from '@/processor/functionDefinitions';
import type { Callable, RootProcessor } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import { BucketedControlIndex } from '@/shell/appState/controlIndex';
import { appStateBuildReducer } from '@/shell/appState/reducer';

import { prepareDefinition } from './runDefinition';

/** The name of the callback that a step runs, and its output. */
export type Ending = readonly [list: string, output?: unknown];

interface Surroundings {
  /** The custom data of the signed-in member. Without it, nobody is signed in. */
  member?: Record<string, unknown>;
  name?: string;
  phone?: string;
  /**
   * Fakes steps that need a service or the device: they only run the callback given here. The key
   * is the name of a built-in function or API module, or the id of a process that runs in the
   * cloud.
   */
  endings?: Record<string, Ending>;
  /**
   * Functions that choose the callback and its output from the step's inputs. The key is the name
   * of a built-in function or API module.
   */
  services?: Record<string, (inputs: Record<string, unknown>) => Ending>;
  /** The properties of controls that flows read, by control id. */
  controls?: Record<string, Record<string, unknown>>;
  /** The values stored on the page. */
  page?: Record<string, unknown>;
  /** The page on top. A test may change it while the steps run. */
  pageId?: string;
  /** The list item whose control runs the steps. */
  item?: { id?: string; data: unknown };
  /** The output of the event that runs the steps. */
  event?: unknown;
  /** The local data that the device has at the start. */
  local?: Record<string, unknown>;
  /** Keys of the member's custom data that the database refuses to write. */
  refused?: readonly string[];
}

const reduce = appStateBuildReducer({} as never);
/** Only these actions change the store, because tests only check its local data and controls. */
const KEPT: readonly unknown[] = [
  AppStateConstants.LOCAL_STORAGE_APPLY_UPDATES,
  AppStateConstants.LOCAL_STORAGE_CLEAN_DATA,
  AppStateConstants.BO_UPDATE_CONTROL_BY_ID,
];

const nameOf = (pageId: string) =>
  Object.entries(pages).find(([, id]) => id === pageId)?.[0] ?? pageId;

/** The state that steps change as they run. */
interface Course {
  noticed: string[];
  isSignedIn: boolean;
  customData: Record<string, unknown>;
  page: Record<string, unknown>;
  loader: boolean;
}

type Callables = Record<string, Callable>;

/** Builds a fake built-in function that only runs the callback that `ending` returns. */
const endIn =
  (ending: (entryVars: Record<string, unknown>) => Ending): Callable =>
  ({ functionId, entryVars, callbacks, executeProcesses }) => {
    const [list, output] = ending(entryVars);
    return executeProcesses(functionId, callbacks[list], output);
  };

const buildServiceCallables = ({ endings = {}, services = {} }: Surroundings): Callables => ({
  ...Object.fromEntries(
    Object.entries(endings).map(([kind, ending]) => [kind, endIn(() => ending)]),
  ),
  ...Object.fromEntries(Object.entries(services).map(([kind, answer]) => [kind, endIn(answer)])),
  apiModule: (args) => {
    const name = String(args.moduleDefinition?.name);
    return endIn((inputs) => services[name]?.(inputs) ?? endings[name] ?? ['error'])(args);
  },
});

const buildMemberCallables = (
  course: Course,
  { endings = {}, phone, refused = [] }: Surroundings,
): Callables => ({
  getDataFromOtherUser: endIn(
    () =>
      endings.getDataFromOtherUser ?? ['successProcess', { phone, customData: course.customData }],
  ),
  isLoggedIn: endIn(() => [course.isSignedIn ? 'isLoggedIn' : 'isNotLoggedIn']),
  logout: endIn(() => {
    course.isSignedIn = false;
    return ['successProcess'];
  }),
  setUserCustomData: endIn(({ key, value, values = { [String(key)]: value }, onlyMissing }) => {
    if (!course.isSignedIn && !endings.signIn) return ['notLoggedIn'];
    const known = onlyMissing ? course.customData : {};
    const written = Object.entries(values as object).filter(([name]) => !known[name]);
    if (written.some(([name]) => refused.includes(name))) return ['error'];
    Object.assign(course.customData, Object.fromEntries(written));
    if (written.length > 0)
      course.noticed.push(written.map(([name, data]) => `${name} = ${data}`).join(', '));
    return endings.setUserCustomData ?? ['then'];
  }),
});

function buildPageCallables(course: Course): Callables {
  const notice =
    (describe: (entryVars: Record<string, unknown>) => string): Callable =>
    ({ entryVars }) =>
      void course.noticed.push(describe(entryVars));
  const open = (how: string) =>
    notice(({ pageTransition }) => {
      const { pageId, params } = pageTransition as { pageId: string; params: object };
      const data = Object.keys(params).length > 0 ? ` ${JSON.stringify(params)}` : '';
      return `${how} ${nameOf(pageId)}${data}`;
    });
  return {
    setPageValue: ({ entryVars, processor }) => {
      const values = processor.ovewritedPageParams ?? course.page;
      values[String(entryVars.key)] = entryVars.value;
    },
    // ignores controls that the test does not define
    modifyDOM: (args) => (args.entryVars.element ? modifyControl(args) : undefined),
    pushWindow: open('push'),
    replaceWindow: open('replace'),
    replaceTopPage: open('replace top'),
    backSreen: notice(() => 'back'),
    togglePageLoader: ({ entryVars }) => void (course.loader = !entryVars.onlyDisable),
    openURL: notice(({ url }) => `open ${url}`),
    pushNotificationRequestPermission: notice(() => 'ask for notifications'),
    toastNotification: notice(({ message }) => `toast ${message}`),
    sendAlert: notice(
      ({ title, subtitle }) => `alert ${[title, subtitle].filter(Boolean).join(': ')}`,
    ),
  };
}

/** The app's built-in functions, with fakes for those that need services, the device or pages. */
function buildCallables(course: Course, surroundings: Surroundings) {
  const callables: Record<string, Callable | undefined> = {};
  return Object.assign(callables, functionDefinitions, {
    appProcess: appProcessBuilder({
      getApiBaseInputs: async () => ({}),
      setApiBaseInputs: async () => undefined,
      functionDefinitions: callables,
      overwriteExecuteOnCloud: async ({ appProcessId }) => {
        const ending = surroundings.endings?.[String(appProcessId)];
        if (!ending) throw new Error('There is no cloud here');
        const [callbackKey, returnData] = ending;
        return { callbackKey, returnData };
      },
    }),
    forEach: forEachBuilder(callables),
    ...buildServiceCallables(surroundings),
    ...buildMemberCallables(course, surroundings),
    ...buildPageCallables(course),
  });
}

/** Builds the shop's definition with sorted keys, as in the app. Throws if a file is unreadable. */
async function readShop() {
  const { sources, unread } = await loadSources();
  if (unread.length > 0) throw new Error(unread.join('\n'));
  return sortKeys(buildDefinition(sources).definition);
}
let shop: Awaited<ReturnType<typeof readShop>> | undefined;

/** Adds the steps of a test to the shop's definition. */
async function buildSteps(steps: Steps) {
  const own: Written = { functions: {}, places: new Map(), steps: new Map(), faults: [] };
  const ids = writer('test', own).list(steps);
  if (own.faults.length > 0) throw new Error(own.faults.join('\n'));
  shop ??= await readShop();
  const functions = { ...shop.functions, ...sortKeys(own.functions) };
  return { definition: { ...shop, functions }, ids };
}

/**
 * Runs steps as part of the app's definition. In the result, `noticed` lists in order what the
 * shopper saw and what was stored with the member. `saved` is the local data after each change.
 */
export async function runFlow(steps: Steps, surroundings: Surroundings = {}) {
  const { member, name = null, phone = null, controls = {}, page = {} } = surroundings;
  const { item, event, local = {} } = surroundings;
  const customData = { ...member };
  const course: Course = { noticed: [], isSignedIn: !!member, customData, page, loader: true };
  const { definition, ids } = await buildSteps(steps);
  const top = {
    key: 'route',
    params: page,
    get pageId() {
      return surroundings.pageId ?? 'page';
    },
  };
  const appParams: Record<string, unknown> = {};
  const saved: unknown[] = [];
  const { run, store } = prepareDefinition(definition, {
    reduce: (before, action) => {
      const state = KEPT.includes(action.type) ? reduce(before, action) : before;
      if (state.localStorage !== before.localStorage) saved.push(state.localStorage.data);
      return state;
    },
    callables: buildCallables(course, surroundings),
    root: {
      userInfo: { name, email: null, phone, photoURL: null, customData },
      appParams,
      alert: (title: string) => void course.noticed.push(`alert ${title}`),
      setAppParam: (name: string, value: unknown) => void (appParams[name] = value),
      getIsBottomMenuOpened: () => false,
      registerTimeout: (operation: () => void, time: number) => void (time || operation()),
      getControlRunContext: () => ({ itemContext: item }),
      firebase: { auth: () => ({ currentUser: member ? { uid: 'member' } : null }) },
    } as unknown as Partial<RootProcessor>,
    state: {
      localStorage: { data: local, listeners: {} },
      routing: { stack: [top] },
      flattedControls: BucketedControlIndex.empty.with(
        new Map(
          Object.entries(controls).map(([id, control]) => [
            id,
            { control: { id, ...control } as never },
          ]),
        ),
      ),
    } as never,
  });
  await run(ids, { controlCallerId: 'control', eventOutputs: event });
  const { noticed, loader } = course;
  const { flattedControls, localStorage } = store.getState();
  const controlOf = (id: string) => flattedControls.get(id)?.control;
  return { noticed, loader, app: appParams, page, local: localStorage.data, saved, controlOf };
}
