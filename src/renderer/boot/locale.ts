import { getLocales } from 'expo-localization';

const [preferred] = getLocales();

/** "es-MX"; the language alone where the device names no country. */
export const locale = [preferred?.languageCode, preferred?.regionCode].filter(Boolean).join('-');
