interface Args {
  /**
   * Undefined if the shopper has emptied the field. Requests that start `sendCodeFromCloud` may
   * contain the phone as a JSON number.
   */
  phone: string | number | undefined;
}

export const MEXICO = '+52 ';

/**
 * Matches everything that may precede the ten digits of a Mexican number: the country code, even
 * twice, and the prefixes that were dialled until 2019, which many contacts still have.
 */
const BEFORE_TEN_DIGITS = /^(?:\+?(?:52 *)+(?:1 *)?)?(?:0 *1 *|0 *4 *[45] *)?(?=(?:\d *){10}$)/;

/**
 * Removes brackets, dots, dashes and the invisible characters of copied numbers. If the number has
 * its own country code, also removes the prefilled one in front of it. Replaces outdated prefixes by
 * the country code, because nobody can call a number with them.
 */
export function plainNumber({ phone }: Args) {
  const plain = String(phone || '')
    .replace(/\s/g, ' ')
    .replace(/[().\/\u00ad\u200b-\u206f\u2212-]/g, '')
    .trim()
    .replace(/^\+[\d +]*(?=\+ *\d)/, '');
  // only replaces outdated prefixes, which all contain a 0 or a 1
  return plain.replace(BEFORE_TEN_DIGITS, (before) => (/[01]/.test(before) ? MEXICO : before));
}

/** Returns "0" for an empty field: this is how a missing phone number is stored. */
export const phoneOrNone = (args: Args) => plainNumber(args) || '0';

/** Adds the country code, because the store and the drivers call the number as it is stored. */
export const numberWithCountry = (args: Args) =>
  plainNumber(args)
    .replace(BEFORE_TEN_DIGITS, MEXICO)
    .replace(/^(?=\d)/, '+');

/** Returns the form that the SMS service needs: a plus sign and digits. */
export const smsNumber = ({ phone }: Args) =>
  numberWithCountry({ phone: String(phone).replace(/[^+\d]/g, '') }).replace(' ', '');
