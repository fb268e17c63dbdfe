import { textOf } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

export const INVALID_KEY = 'Invalid key when setting user custom data';

/** The database knows other keys by another name, under which nobody would look for the value. */
export const isCustomDataKey = (key: unknown) => valueIsString(key) && /^[^/.#$[\]]+$/.test(key);

export const wrongKey = (key: unknown) => new Error(`${INVALID_KEY} [${textOf(key)}]`);
