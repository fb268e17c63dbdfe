import type { Branch } from './branchRecord';

interface Args {
  /** The branches found, sorted by distance. The search index may still contain closed ones. */
  hits: readonly Partial<Branch>[] | undefined;
  closed: string | undefined;
}

export function findOpenBranch({ hits = [], closed }: Args) {
  const open = hits.find(({ division }) => !closed || String(division) !== String(closed));
  if (!open) return ['none'] as const;
  return open === hits[0] ? (['nearest'] as const) : (['next', open] as const);
}
