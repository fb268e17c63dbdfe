import { valueIsRecord, type UnknownRecord } from '@/shell/values';

/** Returns a copy of a member's record without secrets, for flows. */
export function publicMember(member: UnknownRecord): UnknownRecord {
  const shown = { ...member };
  delete shown.hashedPassword;
  delete shown.cloudMessagingTokens;
  return shown;
}

/** Returns the members by user id, without secrets. Skips entries that are not records. */
export const publicMembers = (members: unknown): UnknownRecord =>
  Object.fromEntries(
    Object.entries(valueIsRecord(members) ? members : {}).flatMap(([userId, member]) =>
      valueIsRecord(member) ? [[userId, publicMember(member)]] : [],
    ),
  );
