import { ref, type Database } from 'firebase/database';

import { memberPath } from '@/processor/appUser';
import { readOnce } from '@/processor/database/readOnce';

/** The members of an app as they are stored, including secrets that `publicMembers` removes. */
export const getAppMembersReference = (database: Database, projectId: string, appId: string) => ({
  get: async () => {
    const snapshot = await readOnce(ref(database, memberPath(projectId, appId)));
    return (snapshot.val() ?? undefined) as unknown;
  },
});
