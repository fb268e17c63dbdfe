import { isDeepStrictEqual } from 'node:util';

import { runQuery } from './databaseQuery';
import type { Query } from './databaseQuery';
import { applyChanges, readAt, segments } from './databaseTree';
import type { Change, Path, Tree } from './databaseTree';

interface Listener {
  path: Path;
  query?: Query;
  /** The last known node at `path` and the result of `query` in it, to detect changes. */
  node: Tree;
  value: Tree;
  onValue(value: Tree): void;
}

/** Whether one of the paths contains the other. */
const areRelated = (a: Path, b: Path) =>
  a.every((key, position) => position >= b.length || key === b[position]);

/** The data tree and its listeners. Callers that act for a client must check the access rules. */
export class Database {
  private readonly listeners = new Set<Listener>();

  constructor(
    private readonly state: { data: Tree },
    private readonly now: () => number,
    private readonly onChange: () => void,
  ) {}

  read(path: string, query?: Query): Tree {
    return runQuery(readAt(this.root, segments(path)), query);
  }

  get root() {
    return this.state.data;
  }

  /** Applies all changes or, on an error, none. Notifies listeners before it returns. */
  write(changes: readonly Change[]) {
    this.state.data = applyChanges(this.root, changes, this.now());
    for (const listener of [...this.listeners]) {
      if (changes.some(({ path }) => areRelated(listener.path, path))) this.refresh(listener);
    }
    this.onChange();
  }

  set(path: string, value: unknown) {
    this.write([{ path: segments(path), value }]);
  }

  /** Calls `onValue` now and after each change. Returns a function that removes the listener. */
  listen(path: string, query: Query | undefined, onValue: (value: Tree) => void) {
    const value = this.read(path, query);
    const listener: Listener = {
      path: segments(path),
      query,
      node: readAt(this.root, segments(path)),
      value,
      onValue,
    };
    this.listeners.add(listener);
    onValue(value);
    return () => void this.listeners.delete(listener);
  }

  private refresh(listener: Listener) {
    const node = readAt(this.root, listener.path);
    if (node === listener.node) return;
    listener.node = node;
    const value = runQuery(node, listener.query);
    if (isDeepStrictEqual(value, listener.value)) return;
    listener.value = value;
    listener.onValue(value);
  }
}
