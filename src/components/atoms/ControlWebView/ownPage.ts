import { buildSettings } from '@/shell/buildSettings';

/** The app writes into this page itself; all others are strangers' and get no right of the app. */
export const isOwnPage = (href: string) => href === buildSettings.tokenisingPage;
