import {
  app,
  as,
  call,
  control,
  currentPage,
  entryVar,
  entryVars,
  given,
  labelled,
  mapValues,
  now,
  object,
  out,
  pairs,
  self,
  step,
  userId,
  type AuthoredEvent,
  type MemberKey,
  type Step,
  type Steps,
  type Value,
  type Values,
} from './author';
import type { ControlProperty, ItemProperty } from './controlRecords';
import { recordId } from './ids';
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
  setAppValue,
  setPageValue,
  setUserCustomData,
  stringInterpolation,
  toastNotification,
  toggleBottomMenu,
  togglePageLoader,
} from './kinds';
import { processes } from './processes';
import type { EntryVar } from './types';

/** Returns a record of these members. */
export const buildRecord = (members: Values) => objectBuild({ k: pairs(members) });
/**
 * What a press needs of the page later on: by the time an answer comes, another page can be on top.
 * Gives the step that the press begins with, and what all later ones read.
 */
export function takeAlong<Name extends string>(name: string, values: Record<Name, Value>) {
  const id = recordId(name);
  const kept = (at: Name | `${Name}.${string}`) => out(id, at);
  return [given(id, buildRecord(values)), kept] as const;
}
/** Returns the text that a `template` gives. */
export const buildText = (text: EntryVar) => stringInterpolation({ j: text });
/** Fetches an address; `then` reads the whole response. */
export const httpGet = (url: Value, lists: { then: Steps; error: Steps }) =>
  httpRequest({ m: url, n: 'o' }, { q: lists.then, l: lists.error });

/**
 * Runs a script over `args`. It returns a value, or it ends by running exactly one of the lists:
 * `corvane.fn.callCallback('name', value)`.
 */
export const runScript = (code: string, args: Values = {}, lists: Record<string, Steps> = {}) =>
  step({
    kind: 'l',
    name: 'codeCompute',
    inputs: { O: { source: 'f', value: code.trim() }, P: pairs(args) },
    lists,
    ...(Object.keys(lists).length > 0 && { fields: { X: Object.keys(lists) } }),
  });

/** Runs the steps beside the first case that is identical to the value, else those of `onDefault`. */
export const choose = (
  value: Value,
  cases: Record<string, { is: Value; then: Steps }>,
  onDefault?: Steps,
) =>
  step({
    kind: 'switch',
    name: 'Switch',
    inputs: {
      case: {
        source: 'objectOfEntryVars',
        subPath: mapValues(cases, ({ is }) => entryVar(is)),
      },
      value,
    },
    lists: { ...mapValues(cases, ({ then }) => then), onDefault },
  });

// ---------- what reads like the flow

/** Goes on with `then`, or ends the flow in another way. */
export type Stage = (then: Steps) => Steps;
/** A long flow in the order in which it runs: each stage is given all that follows it. */
export const inOrder = (stages: readonly Stage[], end: Steps) =>
  stages.reduceRight((then, stage) => stage(then), end);

export const when = (a: Value, operator: Operator, b: Value, yes?: Steps, no?: Steps) =>
  conditional({ a, b, operator }, { successProcess: yes, errorProcess: no });
type Operator = '==' | '!=' | '>' | '>=' | '<' | '<=';

/** Empty are: nothing, null, false, 0, "", and records and lists without members. */
export const ifEmpty = (value: Value, empty?: Steps, filled?: Steps) =>
  isUndefined({ valueToTest: value }, { successProcess: empty, errorProcess: filled });

export const openLoader = () => togglePageLoader();
export const closeLoader = () => togglePageLoader({ onlyDisable: true });

export const UNTIL_EVENT = 'until an event';
/** For a loader that others close: an event of the page, or the answer to a newer question. */
export const openLoaderUntilEvent = (): Step => ({
  ...openLoader(),
  fields: { customName: UNTIL_EVENT },
});

/** An alert; it closes the loader. */
export const tell = (title: Value, message?: Value) =>
  call(processes.alert, { Title: title, Mensaje: message });
/** A notice at the bottom; it closes the loader, too. */
export const tellBriefly = (message: Value) => call(processes.alert, { Mensaje: message });
export const TRY_AGAIN = 'Inténtelo nuevamente';
export const tryAgain = tell(TRY_AGAIN);

/** A notice at the bottom that leaves the loader alone. */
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
/** Opens a page and forgets all those beneath it. */
export const replace = (pageId: string, data?: Values, movement: Movement = {}) =>
  replaceWindow({ ...toPage(pageId, data), ...movement });
export const replaceTop = (pageId: string, data?: Values) => replaceTopPage(toPage(pageId, data));
export const back = () => backSreen();
/**
 * For what comes late: page values are written to the page that is on top by then, and a product's
 * total must not become that of the cart.
 */
export const whenOnTop = (page: string, steps: Steps) =>
  runScript(
    "if ((args.shown || {}).id === args.page) corvane.fn.callCallback('onTop');",
    { shown: currentPage, page },
    { onTop: steps },
  );
/** The sheet stays open when its page is left, also for the next one who opens the page. */
export const closeSheet = labelled('Close bottom menu sheet', toggleBottomMenu({ close: true }));
/** Opens the side menu, or closes the open one. */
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
/** For the given steps that others know as calls of this process; all others `show` and `hide`. */
export const callShow = setHidden(false);
export const callHide = setHidden(true);

/** Writes a value of the page, which `input` reads. */
export const set = (key: string, value?: Value) => setPageValue({ key, value });

/**
 * Keeps values with the member, all of them or none: who pays, what and where belongs together.
 * A value that gives nothing takes the one before away.
 */
export const keepForMember = (
  values: Partial<Record<MemberKey, Value>>,
  then: Steps = [],
  otherwise: Steps = [tryAgain],
) =>
  setUserCustomData({ values: object(values) }, { then, error: otherwise, notLoggedIn: otherwise });

/**
 * Keeps what the member lacks by now. For values that are kept because pages know of none: her other
 * phone may have done so since.
 */
export const keepMissing = (
  values: Partial<Record<MemberKey, Value>>,
  then: Steps = [],
  otherwise: Steps = [tryAgain],
) =>
  setUserCustomData(
    { values: object(values), onlyMissing: true },
    { then, error: otherwise, notLoggedIn: otherwise },
  );

const ROW_REMOVED = 'renglon quitado';
/** The next row comes up beneath the finger. */
export const rowRemoved = setAppValue({ key: ROW_REMOVED, value: now });
/**
 * For the press that takes a row out of a list: the second half of a double press is not meant for
 * the next row.
 */
export const removeRow = (...steps: Steps) =>
  runScript(
    "if (!(Math.abs(args.now - args.removed) < 300)) corvane.fn.callCallback('first');",
    { now, removed: app(ROW_REMOVED) },
    { first: steps },
  );

const STORED = 'member as stored';
/** For what must not go by what pages show: `then` reads the member as she is stored by now. */
export const readMember = (then: (stored: (at: string) => Value) => Steps, otherwise: Steps) =>
  as(
    STORED,
    getDataFromOtherUser(
      { userId },
      { successProcess: then((at) => out(STORED, at)), errorProcess: otherwise },
    ),
  );

/** What one control of the item template becomes in each item. */
export interface ItemControl {
  props?: Partial<Record<ItemProperty, Value>>;
  /** They take the place of the template's own events. */
  events?: readonly AuthoredEvent[];
}

export interface ListFill {
  page: string;
  list: string;
  columns?: number;
  /** The member of the item's data that orders the list; else its keys do. */
  orderBy?: Value;
  filter?: { placeholder: string; property: string };
  reverse?: boolean;
  horizontal?: boolean;
  inverted?: boolean;
  /** By the id of the template's control. */
  controls: Record<string, ItemControl>;
}

/** Shows one item for each member of the data. */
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
