import { textOf } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

export const INVALID_KEY = 'Invalid key when setting user custom data';

/**
 * Whether the database accepts the key without escaping. Other keys are invalid, because flows
 * would not find a value under an escaped key.
 */
export const isCustomDataKey = (key: unknown) => valueIsString(key) && /^[^/.#$[\]]+$/.test(key);

export const wrongKey = (key: unknown) => new Error(`${INVALID_KEY} [${textOf(key)}]`);
