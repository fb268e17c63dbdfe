import {
  backSreen,
  conditional,
  getDataFromOtherUser,
  httpRequest,
  isUndefined,
  modifyDOM,
  objectBuild,
  openSideMenu,
  pushCollectionDOM,
  pushWindow,
  replaceTopPage,
  replaceWindow,
  setPageValue,
  setUserCustomData,
  stringInterpolation,
  toastNotification,
  toggleBottomMenu,
  togglePageLoader,
} from './builtInFunctions';
import type { ControlProperty, ItemProperty } from './controlRecords';
import {
  as,
  call,
  control,
  currentPage,
  entryVar,
  entryVars,
  mapValues,
  object,
  out,
  pairs,
  run,
  self,
  step,
  userId,
  withCustomName,
  withId,
  type AuthoredEvent,
  type MemberKey,
  type Step,
  type Steps,
  type Value,
  type Values,
} from './dsl';
import { recordId } from './ids';
import { processes } from './processes';
import type { EntryVar } from './types';

/** A step that returns a record with these values. */
export const buildRecord = (members: Values) => objectBuild({ k: pairs(members) });
/**
 * Saves values of the page for later steps of the same event. Later steps must not read the page,
 * because another one may be on top when a response arrives. Returns the step that saves the
 * values, which has to run first, and a function that reads them.
 */
export function captureValues<Name extends string>(name: string, values: Record<Name, Value>) {
  const id = recordId(name);
  const kept = (at: Name | `${Name}.${string}`) => out(id, at);
  return [withId(id, buildRecord(values)), kept] as const;
}
/** A step that returns the text of a `template`. */
export const buildText = (text: EntryVar) => stringInterpolation({ j: text });
/** Sends a GET request. In `then`, `result()` is the response and `result('data')` its body. */
export const httpGet = (url: Value, callbacks: { then: Steps; error: Steps }) =>
  httpRequest({ m: url, n: 'o' }, { q: callbacks.then, l: callbacks.error });

/**
 * Runs a script, which reads its inputs from `args`. It returns a value or, if it has `callbacks`,
 * ends by running exactly one of them: `corvane.fn.callCallback('name', value)`.
 */
export const runScript = (code: string, args: Values = {}, callbacks: Record<string, Steps> = {}) =>
  step({
    function: 'l',
    name: 'codeCompute',
    inputs: { O: { source: 'f', value: code.trim() }, P: pairs(args) },
    callbacks,
    ...(Object.keys(callbacks).length > 0 && { fields: { X: Object.keys(callbacks) } }),
  });

interface Case {
  is: Value;
  then: Steps;
}
/**
 * Runs the steps of the first case that is identical to the value, or else `onDefault`. A case is
 * compared by its `is`, or by its name if it has none.
 */
export const choose = (value: Value, cases: Record<string, Steps | Case>, onDefault?: Steps) => {
  const known = mapValues(cases, (one, name) => ('is' in one ? one : { is: name, then: one }));
  return step({
    function: 'switch',
    name: 'Switch',
    inputs: {
      case: {
        source: 'objectOfEntryVars',
        subPath: mapValues(known, ({ is }) => entryVar(is)),
      },
      value,
    },
    callbacks: { ...mapValues(known, ({ then }) => then), onDefault },
  });
};

// ---------- readable forms of common steps

/** A part of a long flow. It continues with `then`, or ends the flow in another way. */
export type Stage = (then: Steps) => Steps;
/** Runs the stages of a long flow, then `end`. Each stage gets all that follows as its `then`. */
export const inOrder = (stages: readonly Stage[], end: Steps) =>
  stages.reduceRight((then, stage) => stage(then), end);

/** Runs steps that are written elsewhere. Each of them needs a fixed id, see `withId`. */
export const reuse = (steps: Steps) => steps.map((step) => run(step));

export const when = (a: Value, operator: Operator, b: Value, yes?: Steps, no?: Steps) =>
  conditional({ a, b, operator }, { successProcess: yes, errorProcess: no });
type Operator = '==' | '!=' | '>' | '>=' | '<' | '<=';

/** Undefined, null, false, 0, "", {} and [] count as empty; the texts "0" and "false" do not. */
export const ifEmpty = (value: Value, empty?: Steps, filled?: Steps) =>
  isUndefined({ valueToTest: value }, { successProcess: empty, errorProcess: filled });

export const openLoader = () => togglePageLoader();
export const closeLoader = () => togglePageLoader({ onlyDisable: true });

export const UNTIL_EVENT = 'until an event';
/**
 * Opens a loader that is closed later, by an event of the page or after a newer request. Therefore,
 * `npm run definition` does not report it as a loader that can stay open.
 */
export const openLoaderUntilEvent = (): Step => ({
  ...openLoader(),
  fields: { customName: UNTIL_EVENT },
});

/** Shows an alert and closes the loader. */
export const endWithAlert = (title: Value, message?: Value) =>
  call(processes.alert, { Title: title, Mensaje: message });
/** Shows a toast at the bottom and closes the loader. */
export const endWithToast = (message: Value) => call(processes.alert, { Mensaje: message });
export const TRY_AGAIN = 'Inténtelo nuevamente';
export const askToTryAgain = endWithAlert(TRY_AGAIN);

/** Shows a toast at the bottom. Unlike `endWithToast`, it does not close the loader. */
export const toast = (message: Value, duration: 'short' | 'long' = 'short') =>
  toastNotification({ message, duration, gravity: 'bottom' });

const toPage = (pageId: string, data?: Values): { pageTransition: Value } => ({
  pageTransition: {
    source: 'pageTransition',
    subPath: { pageId, ...(data && { dataToSend: entryVars(data) }) },
  },
});
interface Movement {
  transition?: 'FadeIn' | 'SlideTop' | 'SlideRight' | 'SlideLeft' | 'SlideBottom';
  transitionSpeed?: 'Slow' | 'Regular' | 'Fast';
}
export const push = (pageId: string, data?: Values, movement: Movement = {}) =>
  pushWindow({ ...toPage(pageId, data), ...movement });
/** Opens a page and removes all pages beneath it, so that there is no way back. */
export const replace = (pageId: string, data?: Values, movement: Movement = {}) =>
  replaceWindow({ ...toPage(pageId, data), ...movement });
export const replaceTop = (pageId: string, data?: Values) => replaceTopPage(toPage(pageId, data));
export const back = () => backSreen();
/**
 * Runs the steps only if this page is still on top. Needed around `set` after a request: `set`
 * writes to the page on top, which may be another one when the response arrives.
 */
export const whenOnTop = (page: Value, steps: Steps) =>
  runScript(
    "if ((args.shown || {}).id === args.page) corvane.fn.callCallback('onTop');",
    { shown: currentPage, page },
    { onTop: steps },
  );
/**
 * Closes the bottom sheet. Also needed before leaving its page, because the sheet would otherwise
 * be open when the shopper comes back.
 */
export const closeSheet = withCustomName(
  'Close bottom menu sheet',
  toggleBottomMenu({ close: true }),
);
/** Opens the side menu, or closes it if it is open. */
export const toggleSideMenu = openSideMenu({ animationSpeed: 'Fast' });

/** Writes one property of a control, such as "text" or "style.background". */
export const modify = (target: string | EntryVar, property: ControlProperty, data?: Value) =>
  modifyDOM({ element: typeof target === 'object' ? target : control(target), property, data });
export const show = (target: string | EntryVar = self) => modify(target, 'isHidden', false);
export const hide = (target: string | EntryVar = self) => modify(target, 'isHidden', true);

const setHidden = (isHidden: boolean) => (target: string | EntryVar) =>
  call(processes.showControl, {
    Control: typeof target === 'object' ? target : control(target),
    isHidden,
  });
/**
 * `callShow` and `callHide` call the process `showControl`. They are only for older steps with a
 * fixed id. New steps use `show` and `hide`, which need no process.
 */
export const callShow = setHidden(false);
export const callHide = setHidden(true);

/** Writes a value of the page, which `input` reads. */
export const set = (key: string, value?: Value) => setPageValue({ key, value });

/**
 * Stores values with the member, either all or none, so that for example branch and address always
 * match. A value that is undefined or null deletes the stored one.
 */
export const saveForMember = (
  values: Partial<Record<MemberKey, Value>>,
  then: Steps = [],
  otherwise: Steps = [askToTryAgain],
) =>
  setUserCustomData({ values: object(values) }, { then, error: otherwise, notLoggedIn: otherwise });

/**
 * Stores only those values that the member does not have yet. Use it to fill in missing values: the
 * member may have stored them on another phone in the meantime.
 */
export const saveIfMissing = (
  values: Partial<Record<MemberKey, Value>>,
  then: Steps = [],
  otherwise: Steps = [askToTryAgain],
) =>
  setUserCustomData(
    { values: object(values), onlyMissing: true },
    { then, error: otherwise, notLoggedIn: otherwise },
  );

const STORED = 'member as stored';
/**
 * Reads the member from the database, because the data that pages show may be outdated. `then` gets
 * a function that reads a value of the member by its path.
 */
export const readMember = (then: (stored: (at: string) => Value) => Steps, otherwise: Steps) =>
  as(
    STORED,
    getDataFromOtherUser(
      { userId },
      { successProcess: then((at) => out(STORED, at)), errorProcess: otherwise },
    ),
  );

/** How each item changes one control of the item template. */
export interface ItemControl {
  props?: Partial<Record<ItemProperty, Value>>;
  /** These events replace those that the control has in the template. */
  events?: readonly AuthoredEvent[];
}

export interface ListFill {
  page: string;
  list: string;
  columns?: number;
  /** The field of the items' data to sort by. Without it, items are sorted by their keys. */
  orderBy?: Value;
  filter?: { placeholder: string; property: string };
  reverse?: boolean;
  horizontal?: boolean;
  inverted?: boolean;
  /** Changes to the controls of each item, by their ids in the item template. */
  controls: Record<string, ItemControl>;
}

/** Shows one item for each element of the data. */
export const fillList = (data: Value, fill: ListFill, onDone?: Steps) =>
  pushCollectionDOM(
    {
      listData: data,
      listInstructions: {
        source: 'listInstructions',
        subPath: {
          listControlId: fill.list,
          listPageId: fill.page,
          listOptions: {
            ...(fill.orderBy !== undefined && {
              orderByEnabled: true,
              orderByField: entryVar(fill.orderBy),
            }),
            ...(fill.columns && { numColumnsEnabled: true, numColumnsField: fill.columns }),
            ...(fill.filter && {
              filterListEnabled: true,
              filterPlaceholder: fill.filter.placeholder,
              filterProperty: fill.filter.property,
            }),
          },
          modifications: mapValues(fill.controls, ({ props, events }) => ({
            ...(props && { props: entryVars(props) }),
            ...(events && { events }),
          })),
        },
      },
      listReverse: fill.reverse,
      isHorizontal: fill.horizontal,
      scrollInverted: fill.inverted,
    },
    { onDone },
  );
