import { useEffect } from 'react';

import type { Processor } from '@/processor/types';
import type { AppStateStore } from '@/shell/appState/state';
import { textOf } from '@/shell/textForms';
import { valueIsRecord, valueIsString, type UnknownRecord } from '@/shell/values';

import { localNotificationsGetInitial, showNotification } from './local';
import { readNotice, type AppIds } from './notice';
import { runMessageProcess } from './runMessageProcess';

interface App extends AppIds {
  appStateStore: AppStateStore;
  processor: Processor;
}

const textOr = (value: unknown, otherwise: string) => (value ? textOf(value) : otherwise);

function show(notice: UnknownRecord, { root }: Processor) {
  if (root.platformOS === 'android') {
    showNotification(notice).catch((error) => console.error(error));
  }
  if (root.platformOS === 'ios') {
    root.alert(textOr(notice.title, 'App notification'), textOr(notice.body, 'Default body'));
  }
}

/** Handles messages that arrive while the app is open, and taps on notifications that it shows. */
export function useApplicationNotifications({ appId, projectId, appStateStore, processor }: App) {
  useEffect(() => {
    const run = ({ appProcessId, appProcessParams }: UnknownRecord) => {
      if (!valueIsString(appProcessId)) return;
      const entryVars = valueIsRecord(appProcessParams) ? appProcessParams : {};
      void runMessageProcess({ store: appStateStore, processor, appProcessId, entryVars });
    };
    const endMessages = processor.root.firebase.messaging().onMessage((message) => {
      const notice = readNotice(message, { appId, projectId });
      if (notice?.isOpenRemote && valueIsString(notice.appProcessId)) run(notice);
      else if (notice?.displayNotification) show(notice, processor);
    });
    const endPresses = localNotificationsGetInitial().addOnNotificationListener((notice) => {
      if (notice.appId === appId && notice.projectId === projectId) run(notice);
    });
    return () => {
      endMessages();
      endPresses();
    };
  }, [appId, projectId, appStateStore, processor]);
}
