import type { Callable } from '@/processor/types';

import { runFunction } from '../../../test/runFunction';

import { callableObjectConcat } from './objectConcat';
import { callableObjectDelete } from './objectDelete';
import { callableObjectSet } from './objectSet';
import { callableUnknownToJsonString } from './unknownToJsonString';

const itself: Record<string, unknown> = { a: 1 };
itself.self = itself;

test.each<[kind: Callable, entries: Record<string, unknown>, result: unknown, alerts: string[]]>([
  [callableObjectSet, { N: { x: 1, y: 2 }, C: 'x', H: 3 }, { x: 3, y: 2 }, []],
  [callableObjectSet, { N: {}, C: 'a.b' }, undefined, ['Property name cannot contain dots']],
  [callableObjectConcat, { K: { x: 1, y: 1 }, L: { x: 2 } }, { x: 2, y: 1 }, []],
  [callableObjectConcat, { K: {}, L: [] }, undefined, ['Object2 is not a record']],
  [callableObjectDelete, { N: { x: 1, y: 2 }, k: 'x' }, { y: 2 }, []],
  [callableObjectDelete, { N: {}, k: 'a.b' }, undefined, ['The path cannot contain dots']],
  [callableUnknownToJsonString, { H: [undefined, NaN, { b: undefined }] }, '[null,null,{}]', []],
  [callableUnknownToJsonString, { H: itself, J: 'none' }, 'none', []],
  [callableUnknownToJsonString, { H: itself, I: true }, '{"a":1,"self":"[recursive]"}', []],
  [
    callableUnknownToJsonString,
    { H: itself },
    undefined,
    ['Value could not be serialized to JSON'],
  ],
])('%p with %p returns %p', async (kind, entryVars, result, alerts) => {
  const shown: string[] = [];
  const root = { isInDevelopment: true, alert: (_: string, text: string) => shown.push(text) };
  const { returned } = await runFunction(kind, entryVars, { processor: { root } });
  expect([returned, shown]).toEqual([result, alerts]);
});
