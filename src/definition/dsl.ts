import { SPECIAL_CALLBACK_NAMES } from '@/processor/evaluator/specialCallbackNames';

import type { driverTexts } from './branches/addressRecord';
import type { Columns, IndexedProduct } from './catalogue/productRecord';
import type { ControlProperty, Shade } from './controlRecords';
import { captureCallStack } from './sourceLines';
import type { EntryVar, FunctionRecord, ShadeBases } from './types';

/** A step's input: a constant, or an `EntryVar` that is evaluated when the step runs. */
export type Value = EntryVar | string | number | boolean;
export type Values = Record<string, Value | undefined>;
export type Steps = readonly Step[];

/**
 * A call of a built-in function, as flows write it. For each outcome of the function, a callback
 * holds the steps to run next. `npm run definition` turns every step into a `FunctionRecord`.
 */
export interface Step {
  /** The built-in function. Empty if the step only refers to another step, as `run` does. */
  function: string;
  name: string;
  inputs: Values;
  callbacks: Record<string, Steps | undefined>;
  fields?: Partial<FunctionRecord>;
  label?: string;
  calls?: ReturnType<typeof captureCallStack>;
}

export const step = (parts: Step): Step => ({ ...parts, calls: captureCallStack() });

/** A placeholder for the id of another step, which `writer.ts` fills in. */
export class StepReference {
  constructor(readonly label: string) {}
}

/** Steps inside a value. `writer.ts` replaces them with the ids of their records. */
export class StepList {
  constructor(readonly steps: Steps) {}
}

export const mapValues = <Name extends string, A, B>(
  map: Record<Name, A>,
  change: (value: A, name: string) => B,
) =>
  Object.fromEntries(
    Object.entries<A>(map).map(([name, value]) => [name, change(value, name)]),
  ) as Record<Name, B>;

/** Converts values to their form in the definition. Leaves out undefined ones. */
export const entryVars = (values: Values): Record<string, EntryVar> =>
  Object.fromEntries(
    Object.entries(values).flatMap(([name, value]) =>
      value === undefined ? [] : [[name, entryVar(value)]],
    ),
  );

export const entryVar = (value: Value): EntryVar => {
  if (typeof value === 'string') return { source: 'string', value };
  return typeof value === 'object' ? value : { source: 'self', value };
};

// ---------- values; `at` selects a part: a dotted path, or a value that contains one

type Path = string | EntryVar;

/** Inputs that hold a stored record. For these, `at` only accepts fields of that record. */
interface InputRecords {
  Data: IndexedProduct;
  Producto: IndexedProduct;
  productos: IndexedProduct;
}
interface AppRecords {
  selectores: Columns;
}

const named =
  <Records>(source: string) =>
  <Name extends string>(
    name: Name,
    at?: Name extends keyof Records ? (keyof Records[Name] & string) | EntryVar : Path,
  ): EntryVar => ({
    source,
    subPath: at ? { value: name, subAtribute: entryVar(at) } : name,
  });

const partOf =
  (source: string) =>
  (at: Path = ''): EntryVar => ({
    source,
    ...(at && { subPath: { subAtribute: entryVar(at) } }),
  });

/** A value of the current page or, inside a process, one of its inputs. */
export const input = named<InputRecords>('pageInputData');
/** A value that all pages share. It is lost when the member signs out or the app closes. */
export const appValue = named<AppRecords>('appRuntimeData');
/** The data of a list item, for the properties and events of the controls inside it. */
export const item = partOf('listItemData');
export const itemId: EntryVar = { source: 'listItemId' };
/** The output of the running event, such as the text that the shopper has typed. */
export const event = partOf('eventOutputs');

export type MemberKey =
  | 'brand'
  | 'conektaID'
  | 'conektaPhone'
  | 'direccion'
  | 'direccion_default'
  | 'distancia'
  | 'Division'
  | 'last4'
  | 'last_login'
  | 'latitude'
  | 'login'
  | 'loginGoogle'
  | 'longitude'
  | 'pago default'
  | 'recogerTienda'
  | 'stripe id'
  | 'sucursal'
  | 'sucursal nombre'
  | 'suspendido'
  | 'tarjeta_club'
  | 'tarjeta_club_code'
  | 'verificoTelefono'
  | (typeof driverTexts)[number]['member'];

/** A value that is stored with the signed-in member. */
export const memberData = (key: MemberKey): EntryVar => ({ source: 'userCustomData', value: key });
export const userId: EntryVar = { source: 'currentUserId' };
export const memberName: EntryVar = { source: 'name' };
export const memberEmail: EntryVar = { source: 'email' };
export const memberPhone: EntryVar = { source: 'userPhone' };
export const memberPicture: EntryVar = { source: 'currentUserProfilePicUrl' };
/** Milliseconds since 1970. */
export const now: EntryVar = { source: 'currentTimestamp' };
export const newUuid: EntryVar = { source: 'uuidv1' };
export const platformOS: EntryVar = { source: 'platformOS' };

/** A control of any page, or one of its properties. */
export const control = (id: string, property?: ControlProperty): EntryVar => ({
  source: 'elements',
  subPath: id,
  ...(property && { property }),
});
/** The control whose event is running. Not available inside processes. */
export const self: EntryVar = { source: 'selfElement' };
export const currentPage: EntryVar = { source: 'currentPage' };

/** A constant list or record. The values inside it are not evaluated. */
export const literal = (value: unknown): EntryVar => ({ source: 'self', value });
type PaletteColour = `palette:${keyof ShadeBases}:${Shade}`;
/** A colour for a style that a step sets, such as "palette:primary:500". */
export const colour = (
  value: PaletteColour | `${PaletteColour}:${number}` | `custom:${string}`,
): EntryVar => ({
  source: 'colorValue',
  value,
});
/** Builds a record. `object<Line>({ … })` only accepts fields of a `Line`. */
export const object = <Stored extends object = Values>(members: {
  [Name in keyof Stored]?: Value;
}): EntryVar => ({
  source: 'objectOfEntryVars',
  subPath: entryVars(members),
});
/** Like `object`, in the form that built-in functions with single-letter names use. */
export const pairs = (members: Values): EntryVar => ({
  source: 'b',
  i: Object.entries(entryVars(members)).map(([name, value]) => [entryVar(name), value]),
});
/** Fills in a text: each `${name}` is replaced by the value of that name. */
export const template = (text: string, members: Values): EntryVar => ({
  source: 'c',
  g: text,
  h: Object.entries(entryVars(members)),
});

/** The output of an earlier step, by its label (see `as`) or by its id (see `withId`). */
export const out = (label: string, at: Path = ''): EntryVar => ({
  source: 'outVar',
  subPath: { functionId: new StepReference(label), subAtribute: at && entryVar(at) },
});
/** The output of the step whose callback is running, such as the data that was read. */
export const result = (at?: Path) => out('^', at);
/** The output of the previous step in this list. That step must be synchronous, like `concat`. */
export const last = (at?: Path) => out('<', at);
/** Runs steps to compute a value. Every path through them has to reach a `returnValue`. */
export const compute = (...steps: Step[]): EntryVar => ({
  source: 'computeFunction',
  process: new StepList(steps),
});
/** Like `compute`, for slow values of list items: the item is shown without waiting for them. */
export const computeLater = (...steps: Step[]): EntryVar => ({
  ...compute(...steps),
  executeAfterRender: true,
});

// ---------- paths in the database and in the local data

type Place = readonly [collection: string, item?: Value];

const path = (places: readonly Place[]) =>
  places.map(([collectionName, at]) => ({
    collectionName,
    ...(at !== undefined && { itemId: entryVar(at) }),
  }));

export const dbPath = (...places: Place[]): EntryVar => ({
  source: 'dbWritePath',
  path: path(places),
});
type RecordWrite = readonly [places: readonly Required<Place>[], data: Values];
/**
 * Writes several records. In the database only the given fields change; in the local data the whole
 * record is replaced. In a path, each collection must be followed by the id of an item.
 */
export const updates = (...writes: RecordWrite[]): EntryVar => ({
  source: 'updatesDB',
  updates: writes.map(([places, data]) => ({ path: path(places), data: object(data) })),
});
/** Writes one record, like `updates`. */
export const update = (...write: RecordWrite) => updates(write);
/**
 * Writes several values. Each argument is a list of path segments, followed by the value. If any
 * segment is empty, nothing is written.
 */
export const puts = (...writes: Value[][]): EntryVar => ({
  source: 'dbUpdateInstruction',
  subPath: writes.map((parts) => parts.map(entryVar)),
});
/** Writes one value. The arguments are the segments of its path, then the value. */
export const put = (...parts: Value[]) => puts(parts);

// ---------- processes

export interface Process<I extends string = string, A extends string = string> {
  id: string;
  name: string;
  inputs: readonly I[];
  /** The inputs that a call may leave out. */
  optional?: readonly string[];
  callbacks: readonly A[];
  cloud?: true;
  /**
   * Push messages cannot start this process, because it changes the account, pays, places an order
   * or could block the app.
   */
  shopperOnly?: true;
  /** For people who read the definition. Defaults to the name. */
  description?: string;
  /** Only written to the definition. Neither the app nor the cloud reads this id. */
  customerCloudProcessId?: string;
}

export const call = <I extends string, A extends string>(
  process: Process<I, A>,
  inputs: Partial<Record<I, Value>> = {},
  callbacks: Partial<Record<A, Steps>> = {},
) =>
  step({
    function: 'appProcess',
    name: process.name,
    inputs,
    callbacks,
    fields: {
      appProcessDetails: {
        id: process.id,
        entryVars: Object.fromEntries(
          process.inputs.map((name) => [name, { name, type: 'string' }]),
        ),
      },
    },
  });

/** The built-in function of a `runCallback` step is this prefix and the name of the callback. */
export const CALLBACK_PREFIX = SPECIAL_CALLBACK_NAMES.PREFIX;

/** Inside a process: runs the callback `name` of its caller. `result()` returns `value` there. */
export const runCallback = (name: string, value?: Value) =>
  step({
    function: CALLBACK_PREFIX + name,
    name: 'Callback.' + name,
    inputs: { returnData: value },
    callbacks: {},
  });

/** Returns a value from the `compute` or `forEach` that contains this step. */
export const returnValue = (value?: Value) =>
  step({
    function: 'onComputeCallback',
    name: 'onComputeCallback',
    inputs: { returnValue: value },
    callbacks: {},
  });

// ---------- events, labels and ids

export interface AuthoredEvent<T extends string = string> {
  type: T;
  process: Steps;
}

/** An event of a page, a control or a list item. */
export const on = <const T extends string>(type: T, ...process: Step[]): AuthoredEvent<T> => ({
  type,
  process,
});
/** Names a step, so that later ones can read its output with `out`. */
export const as = (label: string, step: Step): Step => ({ ...step, label });
/**
 * Gives a step a fixed id, by which other steps can refer to it. The id must never change. If `id`
 * is undefined, the step gets a generated one.
 */
export const withId = (id: string | undefined, step: Step, customName?: string): Step => ({
  ...step,
  fields: { ...step.fields, ...(customName && { customName }), id },
});
/** Sets the `customName` of a step's record, so that people can find it. */
export const withCustomName = (customName: string, step: Step) =>
  withId(undefined, step, customName);
/** Runs a step that is written elsewhere. Takes its id, or the step itself if it has a fixed id. */
export const run = (record: string | Step): Step => ({
  function: '',
  name: '',
  inputs: {},
  callbacks: {},
  fields: { id: typeof record === 'string' ? record : record.fields?.id },
});
/** Keeps a step in the definition, but the app skips it. */
export const disabled = (step: Step): Step => ({
  ...step,
  fields: { ...step.fields, executionStatus: 'disabled' },
});
