import type { Branch } from './branchRecord';

interface Args {
  /** The nearest first. The index may know a branch for longer than the shop has it. */
  hits: readonly Partial<Branch>[] | undefined;
  closed: string | undefined;
}

export function findOpenBranch({ hits = [], closed }: Args) {
  const open = hits.find(({ division }) => !closed || String(division) !== String(closed));
  if (!open) return ['none'] as const;
  return open === hits[0] ? (['nearest'] as const) : (['next', open] as const);
}
