import { runFunction } from '../../../test/runFunction';

import { arithmeticOperation } from './arithmetic';

const calculate = async (entryVars: Record<string, unknown>) => {
  const alerts: unknown[][] = [];
  const processor = {
    root: { isInDevelopment: true, alert: (...texts: unknown[]) => alerts.push(texts) },
  };
  return { ...(await runFunction(arithmeticOperation, entryVars, { processor })), alerts };
};

test.each([
  [{ a: '10', b: 5, operator: '+' }, 15],
  [{ a: 1, b: '', c: '2', operator: '+', moreOperators: { x: 2, y: null } }, 5],
  [{ a: 10, b: 3, c: 2, operator: '-' }, 5],
  [{ a: 0, b: 5, operator: '*', moreOperators: { x: 3 } }, 0],
  [{ operator: '*', moreOperators: { x: 3, y: 4 } }, 12],
  [{ a: 2, b: 5, c: 0, operator: '*' }, 10],
  [{ a: 2, b: 5, c: '0', operator: '*' }, 0],
  [{ a: 12, b: 2, operator: '/', moreOperators: { x: 3 } }, 2],
  [{ a: 1, b: 0, c: 2, operator: '/' }, Infinity],
])('the calculation %j gives %s', async (entryVars, result) => {
  const { returned, ran, alerts } = await calculate(entryVars);
  expect([returned, ran, alerts]).toEqual([result, [['onResult', result]], []]);
});

test.each([
  [{ a: '7 kg', operator: '+' }, 'Cannot convert [7 kg] to number'],
  [{ operator: '+', moreOperators: { x: 'two' } }, 'Invalid extra value: key[x], value: [two]'],
  [{ a: 1, b: 0, operator: '/' }, 'Cannot divie by 0 [B]'],
  [{ a: 1, b: 0, c: '0', operator: '/' }, 'Cannot divide by 0 [C]'],
  [{ a: 1 }, 'Invalid operator [undefined]'],
])('the calculation %j is refused: %s', async (entryVars, reason) => {
  const { returned, ran, alerts } = await calculate(entryVars);
  expect([returned, ran, alerts]).toEqual([undefined, [], [['Aritmetic error:', reason]]]);
});

test('shoppers see a general error message, and the details are logged', async () => {
  const alerts: unknown[] = [];
  const root = { isInDevelopment: false, alert: (...texts: unknown[]) => alerts.push(texts) };
  const logged = jest.spyOn(console, 'error').mockImplementation();
  await runFunction(arithmeticOperation, { a: '7 kg', operator: '+' }, { processor: { root } });
  expect(alerts).toEqual([['Algo salió mal', 'Inténtelo nuevamente']]);
  expect(logged).toHaveBeenCalledWith('Aritmetic error: Cannot convert [7 kg] to number');
});
