import { createHash } from 'node:crypto';

const ALPHABET = '123456789abcdefghijkmnopqrstuvwxyzABCDEFGHJKLMNPQRSTUVWXYZ';

/** Derives an id from a text, such as the path of a step. Equal texts always get equal ids. */
export function shortIdOf(place: string): string {
  const bytes = createHash('sha256').update(place).digest();
  // sets the bits that mark a random UUID (version 4), as in the ids that the app generates
  bytes[6] = ((bytes[6] ?? 0) & 15) | 64;
  bytes[8] = ((bytes[8] ?? 0) & 63) | 128;
  let number = BigInt('0x' + bytes.toString('hex', 0, 16));
  let text = '';
  for (; number > 0n; number /= 58n) text = ALPHABET[Number(number % 58n)] + text;
  return text.padStart(22, '1');
}

const UNUSED = /^unused\//;
/**
 * Whether a step or page is written in the folder `unused`. The app runs nothing from there. The
 * definition only keeps these steps and pages because their ids are known outside this project.
 */
export const isUnused = (place = '') => UNUSED.test(place);

/**
 * Derives the id of a step, event or control from its path in the file `flow`. The id does not
 * change if the file moves to `unused` or back. The ids of one file only differ in their last four
 * characters, so that they compress well: random ids made up a third of the download.
 */
export const placeIdOf = (flow: string, place: string) =>
  shortIdOf(flow.replace(UNUSED, '')).slice(0, 18) + shortIdOf(place).slice(-4);

/**
 * Derives a fixed id for `withId` from a unique name. Steps elsewhere need the id to run this step
 * or to read its output.
 */
export const recordId = (name: string) => 'func_' + shortIdOf(`record/${name}`);
