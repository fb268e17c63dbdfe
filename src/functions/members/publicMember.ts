import { valueIsRecord, type UnknownRecord } from '@/shell/values';

/** A member as records may see it. */
export function publicMember(member: UnknownRecord): UnknownRecord {
  const shown = { ...member };
  delete shown.hashedPassword;
  delete shown.cloudMessagingTokens;
  return shown;
}

/** Member records by user id; what is no record is no member. */
export const publicMembers = (members: unknown): UnknownRecord =>
  Object.fromEntries(
    Object.entries(valueIsRecord(members) ? members : {}).flatMap(([userId, member]) =>
      valueIsRecord(member) ? [[userId, publicMember(member)]] : [],
    ),
  );
