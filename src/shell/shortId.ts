import { v4 } from 'uuid';

const ALPHABET = '123456789abcdefghijkmnopqrstuvwxyzABCDEFGHJKLMNPQRSTUVWXYZ';
const BASE = BigInt(ALPHABET.length);

/** A random id of 22 characters, none of which is mistaken for another. */
export function shortId() {
  let text = '';
  for (let rest = BigInt(`0x${v4().replaceAll('-', '')}`); rest > 0; rest /= BASE) {
    text = ALPHABET.charAt(Number(rest % BASE)) + text;
  }
  return text.padStart(22, '1');
}
