/** @jest-environment node */
import { readFileSync } from 'node:fs';
import path from 'node:path';

import type { BuildOrders } from '@/definition/types';
import { SPECIAL_CALLBACK_NAMES } from '@/processor/evaluator/specialCallbackNames';

import { buildProcessFunctions } from './processFunctions';

const written = path.join(__dirname, '../generated/buildOrders.json');
const definition = JSON.parse(readFileSync(written, 'utf8')) as BuildOrders;
const { functions = {}, appProcesses = {} } = definition;

/** Returns all functions that these ids lead to. A quoted id in a record counts as a reference. */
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

test('the cloud has every built-in function that its processes use', () => {
  const ids = Object.keys(appProcesses).filter((id) => appProcesses[id]?.runingOnCloud);
  const callables = buildProcessFunctions({}, false);
  const isCallback = (kind: string) =>
    kind === 'onComputeCallback' || kind.startsWith(SPECIAL_CALLBACK_NAMES.PREFIX);
  const used = reachable(ids).map((record) => String(record.function));
  expect(used.length).toBeGreaterThan(0);
  expect(used.filter((kind) => !callables[kind] && !isCallback(kind))).toEqual([]);
});
