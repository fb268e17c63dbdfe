import type { Steps } from '@/definition/author';
import { buildDefinition, type Flow } from '@/definition/definition';
import { pages } from '@/definition/pageIds';
import { writer } from '@/definition/writer';
import { forEachBuilder } from '@/functions/logic/forEach';
import { appProcessBuilder } from '@/functions/processes/appProcess';
import { functionDefinitions } from '@/processor/functionDefinitions';
import type { Callable, RootProcessor } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import { appStateBuildReducer } from '@/shell/appState/reducer';
import type { AppStateAction } from '@/shell/appState/state';

import { prepareDefinition } from './runDefinition';

/** The list that a step ends in, and its output. */
type Ending = readonly [list: string, output?: unknown];

interface Surroundings {
  /** The custom data of who is signed in. */
  member?: Record<string, unknown>;
  phone?: string;
  /** How steps end that need a service or the device: by kind, or by the name of a service's module. */
  endings?: Record<string, Ending>;
  /** What services answer, by the name of their module: for tests that look at what is sent. */
  services?: Record<string, (inputs: Record<string, unknown>) => Ending>;
  /** By control id the members that flows read. */
  controls?: Record<string, Record<string, unknown>>;
  /** The values of the page. */
  page?: Record<string, unknown>;
  pageId?: string;
  /** The list item whose control runs the steps. */
  item?: { id?: string; data: unknown };
  /** What the event passed on. */
  event?: unknown;
  /** The device's own data. */
  local?: Record<string, unknown>;
  /** Keys of the member's data that the database refuses. */
  refused?: readonly string[];
}

const reduce = appStateBuildReducer({} as never);
const isLocalWrite = ({ type }: AppStateAction) =>
  type === AppStateConstants.LOCAL_STORAGE_APPLY_UPDATES ||
  type === AppStateConstants.LOCAL_STORAGE_CLEAN_DATA;

const nameOf = (pageId: string) =>
  Object.entries(pages).find(([, id]) => id === pageId)?.[0] ?? pageId;

/**
 * Runs steps of the app's definition with the real built-in functions, but for those that leave
 * the app. Gives what the shopper and the database notice, in order.
 */
export async function runFlow(
  files: readonly Flow[],
  steps: Steps,
  {
    member,
    phone,
    endings = {},
    services = {},
    controls = {},
    page = {},
    pageId = 'page',
    item,
    event,
    local = {},
    refused = [],
  }: Surroundings = {},
) {
  const noticed: string[] = [];
  const customData = { ...member };
  let signedIn = !!member;
  let loader = true;

  const end =
    (ending: () => Ending): Callable =>
    ({ functionId, callbacks, executeProcesses }) => {
      const [list, output] = ending();
      return executeProcesses(functionId, callbacks[list], output);
    };
  const open =
    (how: string): Callable =>
    ({ entryVars }) => {
      const { pageId, params } = entryVars.pageTransition as { pageId: string; params: object };
      const data = Object.keys(params).length > 0 ? ` ${JSON.stringify(params)}` : '';
      noticed.push(`${how} ${nameOf(pageId)}${data}`);
    };

  const kinds: Record<string, Callable | undefined> = {};
  Object.assign(kinds, {
    ...functionDefinitions,
    appProcess: appProcessBuilder({
      getApiBaseInputs: async () => ({}),
      setApiBaseInputs: async () => undefined,
      functionDefinitions: kinds,
    }),
    forEach: forEachBuilder(kinds),
    ...Object.fromEntries(
      Object.entries(endings).map(([kind, ending]) => [kind, end(() => ending)]),
    ),
    apiModule: (args) => {
      const name = String(args.moduleDefinition?.name);
      return end(() => services[name]?.(args.entryVars) ?? endings[name] ?? ['error'])(args);
    },
    isLoggedIn: end(() => [signedIn ? 'isLoggedIn' : 'isNotLoggedIn']),
    logout: end(() => {
      signedIn = false;
      return ['successProcess'];
    }),
    setUserCustomData: (args) =>
      end(() => {
        const { key, value } = args.entryVars;
        if (!signedIn && !endings.signIn) return ['notLoggedIn'];
        if (refused.includes(String(key))) return ['error'];
        customData[String(key)] = value;
        noticed.push(`${key} = ${value}`);
        return endings.setUserCustomData ?? ['then'];
      })(args),
    setPageValue: ({ entryVars, processor }) => {
      Object.assign(processor.ovewritedPageParams ?? page, {
        [String(entryVars.key)]: entryVars.value,
      });
    },
    pushWindow: open('push'),
    replaceWindow: open('replace'),
    replaceTopPage: open('replace top'),
    backSreen: () => void noticed.push('back'),
    togglePageLoader: ({ entryVars }) => void (loader = !entryVars.onlyDisable),
    openURL: ({ entryVars }) => void noticed.push(`open ${entryVars.url}`),
    pushNotificationRequestPermission: () => void noticed.push('ask for notifications'),
    toastNotification: ({ entryVars }) => void noticed.push(`toast ${entryVars.message}`),
    sendAlert: ({ entryVars: { title, subtitle } }) =>
      void noticed.push(`alert ${[title, subtitle].filter(Boolean).join(': ')}`),
  } satisfies Record<string, Callable | undefined>);

  const { definition, ...written } = buildDefinition({
    flows: Object.fromEntries(files.map((file, index) => [`file${index}`, file])),
    pages: {},
  });
  const ids = writer('test', written).list(steps);
  const appParams: Record<string, unknown> = {};
  const { run, store } = prepareDefinition(definition, {
    reduce: (state, action) => (isLocalWrite(action) ? reduce(state, action) : state),
    kinds: kinds as Record<string, Callable>,
    root: {
      userInfo: { name: null, email: null, phone: phone ?? null, photoURL: null, customData },
      appParams,
      setAppParam: (name: string, value: unknown) => void (appParams[name] = value),
      getIsBottomMenuOpened: () => false,
      getControlRunContext: () => ({ itemContext: item }),
      firebase: { auth: () => ({ currentUser: member ? { uid: 'member' } : null }) },
    } as unknown as Partial<RootProcessor>,
    state: {
      localStorage: { data: local, listeners: {} },
      routing: { stack: [{ key: 'route', pageId, params: page }] },
      flattedControls: new Map(
        Object.entries(controls).map(([id, control]) => [id, { control: { id, ...control } }]),
      ),
    } as never,
  });
  await run(ids, { controlCallerId: 'control', eventOutputs: event });
  return {
    noticed,
    loader,
    app: appParams,
    page,
    local: store.getState().localStorage.data,
  };
}
