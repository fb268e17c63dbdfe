import { child, get, type DatabaseReference } from 'firebase/database';

import {
  getDbPathFromArrayOfValues,
  valueIsNullOrUndef,
  valueIsNumber,
  valueIsRecord,
  valueIsString,
  type UnknownRecord,
} from '@/shell/values';

import { awaitResponse } from './database/readOnce';
import type { UserInfo } from './types';

type AccountField = 'displayName' | 'phoneNumber' | 'photoURL' | 'email';
export type FlatAppUser = Record<AccountField, string | null>;
type Account = Partial<FlatAppUser> & { providerData?: readonly (Partial<FlatAppUser> | null)[] };

/**
 * Takes each value from the account, or else from the first sign-in provider that has it. Copies
 * only these fields, because the account object also contains tokens.
 */
export function flatAppUser(account: Account): FlatAppUser {
  const sources = [account, ...(account.providerData ?? [])];
  const valueOf = (name: AccountField) => sources.find((source) => source?.[name])?.[name] ?? null;
  return {
    displayName: valueOf('displayName'),
    phoneNumber: valueOf('phoneNumber'),
    photoURL: valueOf('photoURL'),
    email: valueOf('email'),
  };
}

const refuse = (reason: string): never => {
  throw new Error(`When extracting user info from firebase ref, ${reason}`);
};

const isTextOrNothing = (value: unknown) => valueIsNullOrUndef(value) || valueIsString(value);

/** Validates a member's stored data, which the store's staff and other apps can write, too. */
export function ensureCorrectProcessorUserInfo(stored: UnknownRecord): UserInfo {
  const { name, email, phone, photoURL, customData } = stored;
  if (name !== null && !valueIsString(name)) {
    refuse('The name should always be an string or null');
  }
  if (!isTextOrNothing(email)) refuse('The email should always be an string or null');
  if (!isTextOrNothing(phone) && !valueIsNumber(phone)) {
    refuse('The phone should always be an string, number or null');
  }
  if (!isTextOrNothing(photoURL)) refuse('The photo url should always be an string or null');
  if (!valueIsNullOrUndef(customData) && !valueIsRecord(customData)) {
    refuse('The custom data should always be a record or null');
  }
  return { name, email, phone, photoURL, customData: customData ?? undefined } as UserInfo;
}

/**
 * Database path of an app's members, or of a node below them. Ids are escaped, so that an id such
 * as "X/hashedPassword" cannot reach into another member's record.
 */
export const memberPath = (projectId: string, appId: unknown, ...below: unknown[]) =>
  getDbPathFromArrayOfValues(['projects', projectId, 'apps', appId, 'members', ...below]);

const READ_FIELDS = ['name', 'email', 'phone', 'photoURL', 'customData'];

/** Reads only some fields, because the node also holds the password hash and messaging tokens. */
export async function extractProcessorInfoFromFirebaseRef(place: DatabaseReference) {
  const read = async (name: string) => {
    const response = get(child(place, name));
    // `awaitResponse` replaces a dead connection. Its timeout is ignored, because the app has to wait
    // here until it is connected again.
    awaitResponse(place, response).catch(() => undefined);
    const snapshot = await response;
    return [name, snapshot.val() as unknown] as const;
  };
  return ensureCorrectProcessorUserInfo(
    Object.fromEntries(await Promise.all(READ_FIELDS.map(read))),
  );
}
