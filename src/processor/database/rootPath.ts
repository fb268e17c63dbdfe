import { firebaseIsPathValid, valueIsString } from '@/shell/values';

interface Build {
  projectId: string;
  isDevelopment: boolean;
}

/** The root of a project's data. Preview builds have data of their own. */
export const firebaseRealtimeDbGetRootPath = ({ projectId, isDevelopment }: Build) =>
  `projects/${projectId}/${isDevelopment ? 'dataDevelopment' : 'data'}`;

/**
 * Returns the full path of a node in the project's data. Throws if `path` is invalid: an empty one,
 * for example, would address all of the data.
 */
export function pathBelowRoot(build: Build, path: unknown): string {
  const refusal = valueIsString(path) ? firebaseIsPathValid(path) : 'The database path is no text';
  if (refusal) throw new Error(refusal);
  return `${firebaseRealtimeDbGetRootPath(build)}/${path}`;
}
