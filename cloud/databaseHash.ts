import { createHash } from 'node:crypto';

import { compareKeys, compareValues, priorityOf, withoutPriority } from './databaseQuery';
import { childKeys, isRecord } from './databaseTree';
import type { Tree } from './databaseTree';

function leafText(value: Tree) {
  if (typeof value !== 'number') return `${typeof value}:${String(value)}`;
  const bytes = Buffer.alloc(8);
  bytes.writeDoubleBE(value);
  return `number:${bytes.toString('hex')}`;
}

function hashedText(node: Tree): string {
  const priority = priorityOf(node);
  const before = priority === null ? '' : `priority:${leafText(priority)}:`;
  if (!isRecord(node) || '.value' in node) return before + leafText(withoutPriority(node));
  const childPriority = (key: string) => priorityOf(node[key] ?? null);
  const children = childKeys(node)
    .sort((a, b) => compareValues(childPriority(a), childPriority(b)) || compareKeys(a, b))
    .map((key) => `:${key}:${hashOf(node[key] ?? null)}`);
  return before + children.join('');
}

/** Hashes a value like the SDK, whose transactions send the hash of the value they started from. */
export function hashOf(node: Tree): string {
  if (node === null) return '';
  return createHash('sha1').update(hashedText(node), 'utf8').digest('base64');
}
