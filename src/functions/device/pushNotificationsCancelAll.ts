import { localNotifications } from '@/shell/platform/localNotifications';

export const pushNotificationsCancelAll = () => localNotifications.cancelAll();
