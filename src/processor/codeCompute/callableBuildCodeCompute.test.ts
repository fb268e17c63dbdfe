import { runFunction } from '../../../test/runFunction';

import { callableBuildCodeCompute } from './callableBuildCodeCompute';
import * as compiler from './compileScript';

async function runScript(code: unknown, args?: unknown, kind = callableBuildCodeCompute()) {
  const alerts: unknown[] = [];
  const root = { isInDevelopment: true, alert: (...texts: unknown[]) => alerts.push(texts) };
  const { returned, ran } = await runFunction(kind, { O: code, P: args }, { processor: { root } });
  return { returned, ran, alerts };
}

test('a script returns a value or runs a callback', async () => {
  const join = 'const { a, b } = args;\nreturn a.concat(b); // both';
  expect((await runScript(join, { a: [1], b: [2] })).returned).toEqual([1, 2]);
  const choose =
    'corvane.fn.callCallback(args.stock > 0 ? "conExistencia" : "sinExistencia", args)';
  expect(await runScript(choose, { stock: 3 })).toEqual({
    returned: undefined,
    ran: [['conExistencia', { stock: 3 }]],
    alerts: [],
  });
});

test.each([
  [5, 'Validation: Code is not a string'],
  ['fetch("/"); console.log(1)', 'Validation: Code cannot contain console.*'],
  ['return "important"', 'Validation: Code cannot contain import'],
  [`//${'x'.repeat(5999)}`, 'Validation: Code cannot be longer than 6000 characters'],
  ['throw null', 'undefined'],
  ['return args.a.b', expect.stringContaining('undefined')],
  ['return (', expect.any(String)],
])('the script %p causes an alert', async (code, text) => {
  const { alerts, ran } = await runScript(code, {});
  expect([alerts, ran]).toEqual([[['codeCompute Error', text]], []]);
});

test('a script of the maximum length works and is compiled only once', async () => {
  const compile = jest.spyOn(compiler, 'compileScript');
  const kind = callableBuildCodeCompute();
  const longest = `return args;//${'x'.repeat(5986)}`;
  expect((await runScript(longest, 1, kind)).returned).toBe(1);
  expect((await runScript(longest, 2, kind)).returned).toBe(2);
  expect(compile).toHaveBeenCalledTimes(1);
});
