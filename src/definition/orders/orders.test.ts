/** @jest-environment node */
import { runFlow } from '../../../test/runFlow';
import { call } from '../author';
import { getDataDB } from '../kinds';
import { processes } from '../processes';

import { markRead } from './messages';

test('each message of an open chat is marked as read once', async () => {
  const [theirs, own] = [
    { Sender: 'adm', Leido: false },
    { Sender: 'member', Leido: false },
  ];
  const read = { ...theirs, Leido: true };
  // the live read answers after each write, and before the others have arrived
  const answers = [
    { 1: theirs, 2: theirs, 3: own },
    { 1: read, 2: theirs, 3: own },
    { 1: read, 2: theirs, 3: own, 4: theirs },
    { 1: read, 2: theirs, 3: own, 4: read },
  ];
  const marked: unknown[] = [];
  const chat = getDataDB({}, { successProcess: [markRead('Chat')] });
  await runFlow(
    answers.map(() => chat),
    {
      member: {},
      page: { 'id orden': 'o1' },
      services: {
        getDataDB: () => ['successProcess', answers.shift()],
        setDataDB: ({ updates }) => [String(marked.push(updates))],
      },
    },
  );
  const mark = (key: string) => ['Pedidos', 'o1', 'Chat', key, 'Leido', true];
  expect(marked).toEqual([[mark('1'), mark('2')], [mark('4')]]);
});

const DUE = 'Calificaciones pendientes';
test.each([
  ['opens its page', { Total: 1 }, ['push rating {"order id":"o1"}'], []],
  ['ends once the store has put it away', undefined, [], [[[DUE, 'o1', { Cliente: false }]]]],
])('an order that is to be rated %s', async (_, order, shown, written) => {
  const writes: unknown[] = [];
  const { noticed } = await runFlow([call(processes.askForRating)], {
    member: {},
    services: {
      getDataDB({ pathOnDb }) {
        if ((pathOnDb as string[])[0] === DUE) return ['successProcess', { o1: {} }];
        return order ? ['successProcess', order] : ['onNoData'];
      },
      setDataDB: ({ updates }) => [String(writes.push(updates))],
    },
  });
  expect([noticed, writes]).toEqual([shown, written]);
});
