import type { Processor } from '@/processor/types';
import type { AppStateStore } from '@/shell/appState/state';
import { queuedAsyncFunction } from '@/shell/async';
import { runMessageProcess } from '@/shell/notifications/runMessageProcess';
import {
  getMessagePushNotification,
  removeMessagePushNotification,
} from '@/shell/notifications/stored';

interface App {
  store: AppStateStore;
  processor: Processor;
}

/**
 * Runs the app process of a push notification that arrived in the background. Calls are queued, so
 * that two quick returns to the app start the process only once. The notification stays stored
 * until its process has started, in case the app closes before.
 */
export const runStoredMessage = queuedAsyncFunction({
  delayInMillis: 0,
  func: async ({ store, processor }: App) => {
    const message = await getMessagePushNotification();
    if (!message?.appProcessId) return;
    const { appProcessId, appProcessParams: entryVars = {} } = message;
    await runMessageProcess({ store, processor, entryVars, appProcessId });
    // Keeps a newer notification, which may have arrived while the process waited for the loader to
    // close.
    const isLast = JSON.stringify(await getMessagePushNotification()) === JSON.stringify(message);
    if (isLast) await removeMessagePushNotification();
  },
});
