import { runFunction } from '../../../test/runFunction';

import { switchBuilder } from './switch';

const cards = { visa: 'visa', carnet: 'carnet', other: 'visa', one: '1' };

test.each([
  [cards, 'visa', [['visa', 'visa']]],
  [cards, 'VISA', [['onDefault']]],
  [cards, 1, [['onDefault']]],
  [null, 'visa', [['onDefault']]],
  ['visa', 'visa', []],
])('with the cases %j the value %j runs %j', async (cases, value, lists) => {
  expect((await runFunction(switchBuilder(), { case: cases, value })).ran).toEqual(lists);
});
