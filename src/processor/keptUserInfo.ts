import type { KeyValueStorage } from '@/shell/appState/state';
import { valueIsRecord, valueIsString } from '@/shell/values';

import type { UserInfo } from './types';

interface Kept {
  uid: string;
  /** Absent once the member's session has ended by itself. */
  userInfo?: UserInfo;
}

const readKept = (text: string | null | undefined): Kept | undefined => {
  const kept: unknown = JSON.parse(text ?? 'null');
  return valueIsRecord(kept) && valueIsString(kept.uid) ? (kept as unknown as Kept) : undefined;
};

/** Whose data the phone holds, and the member's own as it was last read: the next start shows that. */
export function buildKeptUserInfo(storage: KeyValueStorage | undefined, appId: string) {
  const key = `memberinfo:${appId}`;
  const ignore = () => undefined; // the next load writes again
  return {
    keep: (kept: Kept) => void storage?.setItem(key, JSON.stringify(kept)).catch(ignore),
    forget: () => void storage?.removeItem(key).catch(ignore),
    find: async () => {
      try {
        return readKept(await storage?.getItem(key));
      } catch {
        return undefined; // what is damaged is read anew
      }
    },
  };
}
