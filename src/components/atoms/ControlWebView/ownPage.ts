import { buildSettings } from '@/shell/buildSettings';

/** Only the tokenising page belongs to the app. All others get none of the app's permissions. */
export const isOwnPage = (href: string) => href === buildSettings.tokenisingPage;
