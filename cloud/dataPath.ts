import { firebaseRealtimeDbGetRootPath } from '@/processor/database/rootPath';
import { buildSettings } from '@/shell/buildSettings';

const { projectId, isRenderer: isDevelopment } = buildSettings;

/** Converts a path in the store's data to a full database path. */
export const dataPath = (path: string) =>
  `${firebaseRealtimeDbGetRootPath({ projectId, isDevelopment })}/${path}`;
