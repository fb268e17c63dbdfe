import { createHash } from 'node:crypto';

const ALPHABET = '123456789abcdefghijkmnopqrstuvwxyzABCDEFGHJKLMNPQRSTUVWXYZ';

/** The short id that a place of the definition always gets. */
export function shortIdOf(place: string): string {
  const bytes = createHash('sha256').update(place).digest();
  // the form of a version-4 UUID, as in ids that are drawn at random
  bytes[6] = ((bytes[6] ?? 0) & 15) | 64;
  bytes[8] = ((bytes[8] ?? 0) & 63) | 128;
  let number = BigInt('0x' + bytes.toString('hex', 0, 16));
  let text = '';
  for (; number > 0n; number /= 58n) text = ALPHABET[Number(number % 58n)] + text;
  return text.padStart(22, '1');
}

const UNUSED = /^unused\//;
/** Whether a place lies where nothing in the shop leads. */
export const isUnused = (place = '') => UNUSED.test(place);

/**
 * The short id of a place within a flow or page; it stays when the flow moves into `unused` or out of
 * it. Ids of one flow differ at their ends only: random ones cannot be compressed, and made up a third
 * of what shoppers load.
 */
export const placeIdOf = (flow: string, place: string) =>
  shortIdOf(flow.replace(UNUSED, '')).slice(0, 18) + shortIdOf(place).slice(-4);

/** An id for a record of ours that several lists run. */
export const recordId = (name: string) => 'func_' + shortIdOf(`record/${name}`);
