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
 * What a push message asks of this app: a process to run, a notification to show. Nothing for a
 * message that cannot be read or that names another app or project.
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
    return undefined; // a message that no app of ours has written
  }
}
