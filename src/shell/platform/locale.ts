import { getLocales } from 'expo-localization';

/** The system's own form, such as "es_MX". */
export const getLanguageLocale = () => (getLocales()[0]?.languageTag ?? 'es-MX').replace(/-/g, '_');
