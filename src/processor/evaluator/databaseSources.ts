import { v1 as uuidV1 } from 'uuid';

import type { EntryVar } from '@/definition/types';

import type { Evaluation } from './evaluation';

interface PathElement {
  collectionName: string;
  itemId?: EntryVar;
}

/** Builds a path in the database or in local data from collection names and item ids. */
export async function dbWritePath({ path = [] }: { path?: PathElement[] }, run: Evaluation) {
  const segments: unknown[] = [];
  for (const { collectionName, itemId } of path) {
    segments.push(collectionName);
    if (itemId) segments.push(await run.evaluate(itemId));
  }
  return segments;
}

interface Update {
  path: PathElement[];
  data?: EntryVar;
}

/** Returns one write instruction per update: a list of path segments that ends with the value. */
export async function updatesDB({ updates = [] }: { updates?: Update[] }, run: Evaluation) {
  const instructions: unknown[][] = [];
  for (const { path, data } of updates) {
    if (!data) continue;
    if (!path.every(({ itemId }) => itemId)) {
      throw new Error('Error, all links on an update should have an itemId');
    }
    const segments = await dbWritePath({ path }, run);
    instructions.push([...segments, await run.evaluate(data)]);
  }
  return instructions;
}

/** Legacy form of `updatesDB`. If a path ends with a collection, a new item id is generated. */
export const dbUpdateInstruction = ({ subPath }: { subPath: EntryVar[][] }, run: Evaluation) =>
  Promise.all(
    subPath.map(async (parts) => {
      const link = parts.at(-2);
      if (!link) throw new Error('A write needs at least one link before its value');
      const values = await Promise.all(parts.map(run.evaluate));
      const key = link.auxType === 'collection' ? [`${Date.now()}-${uuidV1()}`] : [];
      return [...values.slice(0, -1), ...key, values.at(-1)];
    }),
  );
