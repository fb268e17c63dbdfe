import type { KeyValueStorage } from '@/shell/appState/state';
import { valueIsRecord, valueIsString } from '@/shell/values';

import type { UserInfo } from './types';

interface Kept {
  uid: string;
  /** Missing if the session has expired, for example after a password change on another device. */
  userInfo?: UserInfo;
}

const readKept = (text: string | null | undefined): Kept | undefined => {
  const kept: unknown = JSON.parse(text ?? 'null');
  return valueIsRecord(kept) && valueIsString(kept.uid) ? (kept as unknown as Kept) : undefined;
};

/**
 * Stores the member's profile and id on the device. The profile lets the app start faster. The id
 * lets the app notice that another member signs in, and delete the first member's data.
 */
export function buildUserInfoStorage(storage: KeyValueStorage | undefined, appId: string) {
  const key = `memberinfo:${appId}`;
  // Errors do no harm: the next load replaces old data, and other members never see it.
  const ignore = () => undefined;
  return {
    keep: (kept: Kept) => void storage?.setItem(key, JSON.stringify(kept)).catch(ignore),
    forget: () => void storage?.removeItem(key).catch(ignore),
    find: async () => {
      try {
        return readKept(await storage?.getItem(key));
      } catch {
        return undefined; // corrupt data is loaded again from the database
      }
    },
  };
}
