import { ref, type Database } from 'firebase/database';

import { memberPath } from '@/processor/appUser';
import { readOnce } from '@/processor/database/readOnce';

/** The members of an app of the project, as the database holds them. */
export const getAppMembersReference = (database: Database, projectId: string, appId: string) => ({
  get: async () => {
    const snapshot = await readOnce(ref(database, memberPath(projectId, appId)));
    return (snapshot.val() ?? undefined) as unknown;
  },
});
