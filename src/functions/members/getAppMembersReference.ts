import { ref, type Database } from 'firebase/database';

import { readOnce } from '@/processor/database/readOnce';
import { getDbPathFromArrayOfValues } from '@/shell/values';

/** The members of an app of the project, as the database holds them. */
export const getAppMembersReference = (database: Database, projectId: string, appId: string) => ({
  get: async () => {
    const path = getDbPathFromArrayOfValues(['projects', projectId, 'apps', appId, 'members']);
    const snapshot = await readOnce(ref(database, path));
    return (snapshot.val() ?? undefined) as unknown;
  },
});
