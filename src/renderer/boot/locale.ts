import { getLocales } from 'expo-localization';

const [preferred] = getLocales();

/** For example "es-MX", or only "es" if the device reports no region. */
export const locale = [preferred?.languageCode, preferred?.regionCode].filter(Boolean).join('-');
