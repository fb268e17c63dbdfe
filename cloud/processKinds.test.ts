/** @jest-environment node */
import { initialAppState } from '@/shell/initialAppState';

import { buildProcessKinds } from './processKinds';

const { functions = {}, appProcesses = {} } = initialAppState.buildOrders;

/** All records that a record can lead to: whatever it names between quotes. */
function reachable(start: readonly string[]) {
  const found = new Set<string>();
  const waiting = [...start];
  for (let id = waiting.pop(); id !== undefined; id = waiting.pop()) {
    const record = functions[id] ?? appProcesses[id];
    if (!record || found.has(id)) continue;
    found.add(id);
    for (const [, named = ''] of JSON.stringify(record).matchAll(/"([\w-]{20,})"/g)) {
      waiting.push(named);
    }
  }
  return [...found].flatMap((id) => functions[id] ?? []);
}

test('the cloud knows every kind that its processes use', () => {
  const ids = Object.keys(appProcesses).filter((id) => appProcesses[id]?.runingOnCloud);
  const kinds = buildProcessKinds({}, false);
  const isAnswer = (kind: string) => kind === 'onComputeCallback' || kind.startsWith('d2ece');
  const used = reachable(ids).map((record) => String(record.function));
  expect(used.length).toBeGreaterThan(0);
  expect(used.filter((kind) => !kinds[kind] && !isAnswer(kind))).toEqual([]);
});
