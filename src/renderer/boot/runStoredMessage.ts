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
 * time: two quick returns to the app start the process once.
 */
export const runStoredMessage = queuedAsyncFunction({
  delayInMillis: 0,
  func: async ({ store, processor }: App) => {
    const message = await getMessagePushNotification();
    if (!message?.appProcessId) return;
    const { appProcessId, appProcessParams: entryVars = {} } = message;
    void runMessageProcess({ store, processor, entryVars, appProcessId });
    await removeMessagePushNotification();
  },
});
