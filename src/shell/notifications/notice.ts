import type { RemoteMessage } from '@/shell/platform/messaging.types';
import {
  valueIsNullOrUndef,
  valueIsRecord,
  valueIsString,
  type UnknownRecord,
} from '@/shell/values';

export interface AppIds {
  appId: string;
  projectId: string;
}

/**
 * Returns what a push message asks for, such as a process to run or a notification to show. Returns
 * undefined if the message is unreadable or names another app or project.
 */
export function readNotice(message: RemoteMessage, { appId, projectId }: AppIds) {
  const notice = parseNotice(message.data?.notificationParams);
  const names = (id: unknown, own: string) => valueIsNullOrUndef(id) || id === own;
  return notice && names(notice.appId, appId) && names(notice.projectId, projectId)
    ? notice
    : undefined;
}

export function parseNotice(text: unknown): UnknownRecord | undefined {
  if (!valueIsString(text)) return undefined;
  try {
    const value: unknown = JSON.parse(text);
    return valueIsRecord(value) ? value : undefined;
  } catch {
    return undefined; // not sent by one of our apps
  }
}
