import { firebaseIsPathValid, valueIsString } from '@/shell/values';

interface Build {
  projectId: string;
  isDevelopment: boolean;
}

/** Where a project's data lies; what the previewer tries out stays apart from the installed app's. */
export const firebaseRealtimeDbGetRootPath = ({ projectId, isDevelopment }: Build) =>
  `projects/${projectId}/${isDevelopment ? 'dataDevelopment' : 'data'}`;

/** Refuses a path that would reach another node than the one meant, such as the whole data root. */
export function pathBelowRoot(build: Build, path: unknown): string {
  const refusal = valueIsString(path) ? firebaseIsPathValid(path) : 'The database path is no text';
  if (refusal) throw new Error(refusal);
  return `${firebaseRealtimeDbGetRootPath(build)}/${path}`;
}
