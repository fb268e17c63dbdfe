import { firebaseRealtimeDbGetRootPath } from '@/processor/database/rootPath';
import { buildSettings } from '@/shell/buildSettings';

const { projectId, isRenderer: isDevelopment } = buildSettings;

/** A place in the store's data, as the app of this build reads it. */
export const dataPath = (path: string) =>
  `${firebaseRealtimeDbGetRootPath({ projectId, isDevelopment })}/${path}`;
