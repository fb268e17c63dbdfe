import type { KeyValueStorage } from '@/shell/appState/state';
import { valueIsRecord } from '@/shell/values';

import type { UserInfo } from './types';

/** The member's data as it was last read: what a start without a connection goes on with. */
export function buildKeptUserInfo(storage: KeyValueStorage | undefined, appId: string) {
  const key = `memberinfo:${appId}`;
  return {
    /** Without a member nothing stays on the device. */
    keep: (uid?: string, userInfo?: UserInfo) => {
      const change = uid
        ? storage?.setItem(key, JSON.stringify({ uid, userInfo }))
        : storage?.removeItem(key);
      change?.catch(() => undefined); // the next load writes again
    },
    find: async (uid: string) => {
      const text = await storage?.getItem(key).catch(() => null);
      const kept: unknown = JSON.parse(text ?? 'null');
      return valueIsRecord(kept) && kept.uid === uid ? (kept.userInfo as UserInfo) : undefined;
    },
  };
}
