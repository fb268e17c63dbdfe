import type { SavedCard } from '../services/conekta';

interface Shown {
  /** The address that the web view shows now. */
  url: string | undefined;
  /** The address of the tokenising page, or only its path if the page is on the app's host. */
  page: string;
}

const withoutSlash = (address: string) => address.replace(/\/$/, '');

/** Reads the token, which the tokenising page adds to its own address after a "#". */
export function readToken({ url, page }: Shown) {
  const [address = '', ...rest] = String(url).split('#');
  const token = rest.join('#');
  const shown = page.startsWith('/') ? address.replace(/^[a-z]+:\/\/[^/]+/, '') : address;
  const isOwn = withoutSlash(shown) === withoutSlash(page);
  return [token && isOwn ? 'token' : 'other', token] as const;
}

interface Lists {
  cards: readonly SavedCard[];
  /** The cards saved before the last attempt to add one, as long as its outcome is unknown. */
  before: readonly SavedCard[] | undefined;
  /** The number of the new card, as typed. */
  number: string;
}

/** Looks for a card that an earlier attempt has added. If it is missing, returns all cards. */
export function findAddedCard({ cards, before, number }: Lists) {
  const digits = String(number).replace(/\D/g, '').slice(-4);
  const isNew = ({ id }: SavedCard) => !before?.some((card) => card.id === id);
  const added = before && cards.find((card) => card.last4 === digits && isNew(card));
  return [added ? 'added' : 'missing', added || cards] as const;
}

type Typed = Record<'name' | 'number' | 'month' | 'year' | 'code' | 'key', string | undefined>;

/** Quotes a text for JavaScript, so that typed quotes cannot end it and run code. */
const quote = (text = '') =>
  `"${String(text)
    .replace(/[\r\n\u2028\u2029]/g, '')
    .replace(/[\\"]/g, '\\$&')}"`;

/** The script with which the tokenising page creates a token for a card. */
export const cardCall = ({ name, number, month, year, code, key }: Typed) =>
  `card(${[name, number, month, year, code, key].map(quote).join(',')});`;
