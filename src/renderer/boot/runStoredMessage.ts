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
 * Runs the process of a message that came while the app was in the background. One check at a
 * time: two quick returns to the app start the process once. An app that closes before the process
 * could start runs it the next time.
 */
export const runStoredMessage = queuedAsyncFunction({
  delayInMillis: 0,
  func: async ({ store, processor }: App) => {
    const message = await getMessagePushNotification();
    if (!message?.appProcessId) return;
    const { appProcessId, appProcessParams: entryVars = {} } = message;
    await runMessageProcess({ store, processor, entryVars, appProcessId });
    // the next one may have come while this one waited for the loader
    const isLast = JSON.stringify(await getMessagePushNotification()) === JSON.stringify(message);
    if (isLast) await removeMessagePushNotification();
  },
});
