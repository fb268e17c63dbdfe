import { v4 } from 'uuid';

const ALPHABET = '123456789abcdefghijkmnopqrstuvwxyzABCDEFGHJKLMNPQRSTUVWXYZ';
const BASE = BigInt(ALPHABET.length);

/** Returns a random id of 22 characters, without look-alikes such as "0" and "O". */
export function shortId() {
  let text = '';
  for (let rest = BigInt(`0x${v4().replaceAll('-', '')}`); rest > 0; rest /= BASE) {
    text = ALPHABET.charAt(Number(rest % BASE)) + text;
  }
  return text.padStart(22, '1');
}
