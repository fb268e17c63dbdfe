import { SPECIAL_CALLBACK_NAMES } from '@/processor/evaluator/specialCallbackNames';

import type { Columns, ProductRecord } from './catalogue/productRecord';
import type { ControlProperty, Shade } from './controlRecords';
import { callsSoFar } from './sourceLines';
import type { EntryVar, FunctionRecord, ShadeBases } from './types';

/** What a step's input is given as. Texts, numbers and flags stand for themselves. */
export type Value = EntryVar | string | number | boolean;
export type Values = Record<string, Value | undefined>;
export type Steps = readonly Step[];

/** One function record as a flow writes it: the lists nest as the flow runs. */
export interface Step {
  /** Empty for a record that another file writes. */
  kind: string;
  name: string;
  inputs: Values;
  lists: Record<string, Steps | undefined>;
  fields?: Partial<FunctionRecord>;
  label?: string;
  calls?: ReturnType<typeof callsSoFar>;
}

export const step = (parts: Step): Step => ({ ...parts, calls: callsSoFar() });

/** Stands for the id of another step until the records are written. */
export class StepReference {
  constructor(readonly label: string) {}
}

/** Steps inside a value; the records' ids take their place. */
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

/** The written form of each value; values that are not given are left out. */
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

// ---------- values; `at` is a dotted path inside them, or a value that gives one

type Path = string | EntryVar;

/** Values of pages and processes that hold a stored record: only its members are read of them. */
interface InputRecords {
  Data: ProductRecord;
  Producto: ProductRecord;
  productos: ProductRecord;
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

/** A value of the page, and inside a process one of its inputs. */
export const input = named<InputRecords>('pageInputData');
/** A value that lasts until the app ends. */
export const app = named<AppRecords>('appRuntimeData');
/** The data of the list item that holds the control. */
export const item = partOf('listItemData');
export const itemId: EntryVar = { source: 'listItemId' };
/** What the event passed on. */
export const event = partOf('eventOutputs');

export type MemberKey =
  | 'brand'
  | 'conektaID'
  | 'conektaPhone'
  | 'direccion'
  | 'direccion_default'
  | 'direccionNotas'
  | 'direccionReferencias'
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
  | 'verificoTelefono';

/** What the shop keeps about the signed-in member. */
export const custom = (key: MemberKey): EntryVar => ({ source: 'userCustomData', value: key });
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
/** The control whose event runs; processes have none. */
export const self: EntryVar = { source: 'selfElement' };
export const currentPage: EntryVar = { source: 'currentPage' };

/** A value that is written as it stands, such as a list or a record. */
export const literal = (value: unknown): EntryVar => ({ source: 'self', value });
type PaletteColour = `palette:${keyof ShadeBases}:${Shade}`;
/** A colour such as "palette:primary:500", for a style that a flow writes. */
export const colour = (
  value: PaletteColour | `${PaletteColour}:${number}` | `custom:${string}`,
): EntryVar => ({
  source: 'colorValue',
  value,
});
/** `object<Line>({ … })` takes the members of a stored record. */
export const object = <Stored extends object = Values>(members: {
  [Name in keyof Stored]?: Value;
}): EntryVar => ({
  source: 'objectOfEntryVars',
  subPath: entryVars(members),
});
/** The same as `object` for the compact kinds, which take pairs. */
export const pairs = (members: Values): EntryVar => ({
  source: 'b',
  i: Object.entries(entryVars(members)).map(([name, value]) => [entryVar(name), value]),
});
/** A template in which every `${name}` is replaced. */
export const template = (text: string, members: Values): EntryVar => ({
  source: 'c',
  g: text,
  h: Object.entries(entryVars(members)),
});

/** The output of the step with this label, or of a record of another file by its id. */
export const out = (label: string, at: Path = ''): EntryVar => ({
  source: 'outVar',
  subPath: { functionId: new StepReference(label), subAtribute: at && entryVar(at) },
});
/** The output of the step whose list this step stands in. */
export const result = (at?: Path) => out('^', at);
/** The output of the step right before this one in the same list. */
export const last = (at?: Path) => out('<', at);
/** The value that the steps end with through `give`. */
export const compute = (...steps: Step[]): EntryVar => ({
  source: 'computeFunction',
  process: new StepList(steps),
});
/** For values of list items that are slow: the item shows first. */
export const computeLater = (...steps: Step[]): EntryVar => ({
  ...compute(...steps),
  executeAfterRender: true,
});

// ---------- places in the database and in the local data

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
/** Writes the members of several records at once. Every step of a place needs its item. */
export const updates = (...writes: RecordWrite[]): EntryVar => ({
  source: 'updatesDB',
  updates: writes.map(([places, data]) => ({ path: path(places), data: object(data) })),
});
/** Writes the members of one record. */
export const update = (...write: RecordWrite) => updates(write);
/** Writes values, all of them or none: of each the segments of its place, then the value. */
export const puts = (...writes: Value[][]): EntryVar => ({
  source: 'dbUpdateInstruction',
  subPath: writes.map((parts) => parts.map(entryVar)),
});
/** Writes one value. */
export const put = (...parts: Value[]) => puts(parts);

// ---------- processes

export interface Process<I extends string = string, A extends string = string> {
  id: string;
  name: string;
  inputs: readonly I[];
  /** Those of the inputs that a call may leave out. */
  optional?: readonly string[];
  answers: readonly A[];
  cloud?: true;
  /** Changes the account, pays, orders or could lock the app: no message of others starts it. */
  shopperOnly?: true;
  /** For people; else the name stands there again. */
  description?: string;
  /** The platform's own mark; the app does not read it. */
  customerCloudProcessId?: string;
}

export const call = <I extends string, A extends string>(
  process: Process<I, A>,
  inputs: Partial<Record<I, Value>> = {},
  lists: Partial<Record<A, Steps>> = {},
) =>
  step({
    kind: 'appProcess',
    name: process.name,
    inputs,
    lists,
    fields: {
      appProcessDetails: {
        id: process.id,
        entryVars: Object.fromEntries(
          process.inputs.map((name) => [name, { name, type: 'string' }]),
        ),
      },
    },
  });

/** The kinds of answers: this, then the name of the caller's list. */
export const ANSWER = SPECIAL_CALLBACK_NAMES.PREFIX;

/** Ends a process: runs the list of this name that its caller has. */
export const answer = (name: string, value?: Value) =>
  step({
    kind: ANSWER + name,
    name: 'Callback.' + name,
    inputs: { returnData: value },
    lists: {},
  });

/** Ends a computed value. */
export const give = (value?: Value) =>
  step({
    kind: 'onComputeCallback',
    name: 'onComputeCallback',
    inputs: { returnValue: value },
    lists: {},
  });

// ---------- events and marks of steps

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
/** A step under an id that others know it by; without one it gets its own. */
export const given = (id: string | undefined, step: Step, customName?: string): Step => ({
  ...step,
  fields: { ...step.fields, ...(customName && { customName }), id },
});
/** A step with a label, by which people find its record. */
export const labelled = (customName: string, step: Step) => given(undefined, step, customName);
/** Runs a record that stands elsewhere: its id, or the step that `given` gave one. */
export const run = (record: string | Step): Step => ({
  kind: '',
  name: '',
  inputs: {},
  lists: {},
  fields: { id: typeof record === 'string' ? record : record.fields?.id },
});
/** A step that stands in its list and is switched off. */
export const disabled = (step: Step): Step => ({
  ...step,
  fields: { ...step.fields, executionStatus: 'disabled' },
});
