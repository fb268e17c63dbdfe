import type { BuildOrders } from './types';

/** The definition as the app carries it: a quarter smaller on its way to the phone. */
export interface PackedDefinition {
  ids: string;
  text: string;
}

const ID = /[1-9A-HJ-NP-Za-km-z]{21,22}(?!\w)|[0-9a-f]{8}(?:-[0-9a-f]{4}){3}-[0-9a-f]{12}/g;

/** Stand for an id that comes up for the first time, for an earlier one, and for the cloud. */
const [NEW, KNOWN, CLOUD] = ['^', '~', '`'] as const;
const DIGITS = 3;

/** The marks themselves, and letters beyond a byte: one of them doubles the memory of the text. */
const SPECIAL = /[\^~`\u0100-\uffff]/g;
const escape = (letter: string) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`;

/** Writes each id once, and leaves out what only people read. */
export function packDefinition(definition: BuildOrders): PackedDefinition {
  const functions = Object.entries(definition.functions ?? {}).map(
    ([key, { id, name, customName, ...record }]) => [key, record],
  );
  const known = new Map<string, number>();
  const shorten = (id: string) => {
    const number = known.get(id);
    if (number !== undefined) return KNOWN + number.toString(36).padStart(DIGITS, '0');
    known.set(id, known.size);
    return NEW;
  };
  const text = JSON.stringify({ ...definition, functions: Object.fromEntries(functions) })
    .replace(SPECIAL, escape)
    .replaceAll(definition.cloud || CLOUD, CLOUD)
    .replace(ID, shorten);
  return { ids: [...known.keys()].join(' '), text };
}

/** The definition with the addresses of this cloud; its records come without their names. */
export function unpackDefinition({ ids, text }: PackedDefinition, cloud: string) {
  const known = ids.split(' ');
  let met = 0;
  const json = text.replace(/\^|`|~(...)/g, (mark, number: string) => {
    if (mark === NEW) return known[met++]!;
    return mark === CLOUD ? cloud : known[parseInt(number, 36)]!;
  });
  const definition = JSON.parse(json) as BuildOrders;
  for (const [id, record] of Object.entries(definition.functions ?? {})) record.id = id;
  return definition;
}
