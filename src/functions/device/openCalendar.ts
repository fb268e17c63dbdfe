import type { CallableArgs } from '@/processor/types';
import { openLink } from '@/shell/platform/links';

const CALENDARS: Record<string, string | undefined> = {
  ios: 'calshow:',
  android: 'content://com.android.calendar/time/',
};

/** Opens the phone's calendar app. In a browser it only runs `successProcess`. */
export async function openCalendar({ callbacks, executeProcesses, processor }: CallableArgs) {
  const address = CALENDARS[processor.root.platformOS];
  try {
    if (address) await openLink(address);
  } catch {
    void executeProcesses(undefined, callbacks.errorProcess);
    return;
  }
  void executeProcesses(undefined, callbacks.successProcess);
}
