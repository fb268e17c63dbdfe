import { asyncStorageGet, asyncStorageRemove, asyncStorageSet } from '@/shell/storage';
import { valueIsRecord, valueIsString, type UnknownRecord } from '@/shell/values';

const PROCESS = 'pushNotificationAppProcessId';
const PARAMS = 'pushNotificationAppProcessParams';

let last: Promise<unknown> = Promise.resolve();

/** Queues operations: a message may arrive while the previous one is being read or removed. */
function queued<T>(operation: () => Promise<T>): Promise<T | undefined> {
  const result = last.then(operation).catch(() => undefined);
  last = result;
  return result;
}

/** Stores the process that a message asks for. It runs when the shopper returns to the app. */
export const setMessagePushNotification = (notice: UnknownRecord) =>
  queued(async () => {
    const { appProcessId, appProcessParams } = notice;
    if (!valueIsString(appProcessId)) return;
    // The id is stored last, so that a process never runs with the parameters of another.
    await asyncStorageRemove(PROCESS);
    if (valueIsRecord(appProcessParams)) {
      await asyncStorageSet(PARAMS, JSON.stringify(appProcessParams));
    } else {
      await asyncStorageRemove(PARAMS);
    }
    await asyncStorageSet(PROCESS, appProcessId);
  });

export const getMessagePushNotification = () =>
  queued(async () => {
    const appProcessId = (await asyncStorageGet(PROCESS)) || undefined;
    const params = await asyncStorageGet(PARAMS);
    const appProcessParams = params ? (JSON.parse(params) as UnknownRecord) : undefined;
    return { appProcessId, appProcessParams };
  });

export const removeMessagePushNotification = () =>
  queued(async () => {
    await asyncStorageRemove(PROCESS);
    await asyncStorageRemove(PARAMS);
  });
