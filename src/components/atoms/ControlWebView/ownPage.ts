import { buildSettings } from '@/shell/buildSettings';

/** Whether the page gets the app's permissions. Only the page that turns cards into tokens does. */
export const isOwnPage = (href: string) => href === buildSettings.tokenisingPage;
