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

export function numberWithCountry({ phone }: Args) {
  const plain = plainNumber({ phone });
  return /^(\d *){10}$/.test(plain) ? MEXICO + plain : plain;
}

/**
 * As the SMS service takes it: a plus and digits. Contacts still have Mexican numbers with what was
 * dialled before the ten digits until 2019.
 */
export function smsNumber({ phone }: Args) {
  const digits = String(phone)
    .replace(/[^+\d]/g, '')
    .replace(/.*\+/, '+');
  const mexican = /^(?:\+?(?:52)+1?)?(?:01|04[45])?(\d{10})$/.exec(digits);
  return mexican ? '+52' + mexican[1] : digits.replace(/^(?=\d)/, '+');
}
