import { getLocales } from 'expo-localization';

/** The device's locale with an underscore, such as "es_MX". */
export const getLanguageLocale = () => (getLocales()[0]?.languageTag ?? 'es-MX').replace(/-/g, '_');
