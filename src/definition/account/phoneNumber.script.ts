interface Args {
  /** A field that was emptied has none; who calls the cloud may give a number. */
  phone: string | number | undefined;
}

export const MEXICO = '+52 ';

/**
 * Without the signs that people write into numbers. What phones fill in, or a shopper copies from
 * her contacts, brings unseen ones along, and its own country behind the one that the form begins
 * with.
 */
export function plainNumber({ phone }: Args) {
  const plain = String(phone || '')
    .replace(/\s/g, ' ')
    .replace(/[().\/\u00ad\u200b-\u206f\u2212-]/g, '');
  return plain.trim().replace(/^\+\d+ *(?=\+)/, '');
}

/** "0" stands for no phone. */
export const phoneOrNone = (args: Args) => plainNumber(args) || '0';

/**
 * The country, perhaps twice, and what was dialled behind it until 2019: contacts still have Mexican
 * numbers with it.
 */
const BEFORE_TEN_DIGITS = /^(?:\+?(?:52 *)+(?:1 *)?)?(?:0 *1 *|0 *4 *[45] *)?(?=(?:\d *){10}$)/;

/** As a member keeps it who has proven it: store and drivers call her there. */
export const numberWithCountry = (args: Args) =>
  plainNumber(args)
    .replace(BEFORE_TEN_DIGITS, MEXICO)
    .replace(/^(?=\d)/, '+');

/** As the SMS service takes it: a plus and digits. */
export function smsNumber({ phone }: Args) {
  const digits = String(phone)
    .replace(/[^+\d]/g, '')
    .replace(/.*\+/, '+');
  return numberWithCountry({ phone: digits }).replace(' ', '');
}
