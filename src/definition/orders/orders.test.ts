/** @jest-environment node */
import { NoConnectionError } from '@/processor/database/connection';

import { runFlow, type Ending } from '../../../test/runFlow';
import { getDataDB, setAppValue } from '../builtInFunctions';
import { controls } from '../controlIds';
import { call } from '../dsl';
import { pages } from '../pageIds';
import { processes } from '../processes';

import { showChat } from './chat';
import { openOrderChat } from './detail';
import { markRead } from './messages';
import { askForRatingOnce } from './rating';
import { sendMessage } from './sendMessage';

test('each message of an open chat is marked as read once', async () => {
  const [theirs, own] = [
    { Sender: 'adm', Leido: false },
    { Sender: 'member', Leido: false },
  ];
  const read = { ...theirs, Leido: true };
  // the realtime read answers after each write, even if others are still pending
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

test('the chat of an order opens only after the order has loaded', async () => {
  const order = { 'Mensajes sin leer': '0', 'Negocio id': '7120', 'Negocio nombre': 'Centro' };
  const press = async (page: object) =>
    (await runFlow(openOrderChat, { member: {}, page: { id: 'o1', ...page } })).noticed;
  expect(await press({})).toEqual([expect.stringMatching(/^toast El chat se abre/)]);
  expect(await press(order)).toEqual([expect.stringMatching(/^push chat .*"7120"/)]);
});

test.each([
  ['its chat', pages.chat, '', []],
  ['the other chat of its order', pages.chat, 'rep', ['push chat']],
  ['another page', pages.deliveryOrder, '', ['push chat']],
])('a message opens its chat unless that is open (over %s)', async (_, pageId, driver, opened) => {
  const message = { 'Negocio id': '7120', 'Repartidor id': driver, 'orden id': 'o1' };
  const { noticed } = await runFlow([...showChat, call(processes.openChat, message)], {
    member: {},
    pageId,
    controls: { [pageId]: {} },
    page: { 'id orden': 'o1' },
    endings: { getDataDB: ['errorProcess'] },
  });
  expect(noticed.map((one) => one.split(' {')[0])).toEqual(opened);
});

test('a message for the open chat triggers a read, which detects a dead connection', async () => {
  const asked: unknown[] = [];
  await runFlow([...showChat, call(processes.openChat, { 'orden id': 'o1' })], {
    member: {},
    pageId: pages.chat,
    controls: { [pages.chat]: {} },
    page: { 'id orden': 'o1' },
    services: { getDataDB: ({ pathOnDb }) => [String(asked.push(pathOnDb))] },
  });
  // this read tests the connection, so it needs a path of its own: if the app already listens to a
  // path, Firebase answers from memory
  expect(asked).toContainEqual(['Pedidos', 'o1', 'Status']);
});

test.each([
  ['its own', {}, 'Sin cebolla', 'alert Inténtelo nuevamente'],
  [
    'the driver’s',
    { 'Repartidor id': 'rep' },
    '',
    'alert No pudimos enviar tu mensaje: Sin cebolla',
  ],
  ['another order’s', { 'id orden': 'o2' }, '', 'alert No pudimos enviar tu mensaje: Sin cebolla'],
])('only its own chat gets a failed message back (open: %s)', async (_, shown, text, told) => {
  const page = { 'id orden': 'o1', 'Negocio id': '7120' };
  const { field } = controls.chat;
  const { noticed, controlOf } = await runFlow(sendMessage, {
    member: {},
    page,
    controls: { [field]: { tag: 'ionitem', value: 'Sin cebolla' } },
    services: {
      setDataDB() {
        Object.assign(page, shown);
        return ['errorProcess'];
      },
    },
  });
  expect([noticed, controlOf(field)]).toEqual([[told], expect.objectContaining({ value: text })]);
});

test('the app asks to rate only completed orders, and skips the others until then', async () => {
  const completed = new Set(['o3']);
  const ask = () =>
    runFlow([call(processes.askForRating)], {
      member: {},
      services: {
        getDataDB({ pathOnDb }) {
          const [collection, order = ''] = pathOnDb as string[];
          if (collection !== 'Pedidos Completados') {
            return ['successProcess', { o0: {}, o1: {}, o2: {}, o3: {} }];
          }
          // the store has not entered whose order this is, so the database refuses to return it
          if (order === 'o0') return ['errorProcess', 'Error: Permission denied'];
          return completed.has(order) ? ['successProcess', { Total: 1 }] : ['onNoData'];
        },
      },
    });
  const asked = async () => (await ask()).noticed;
  expect(await asked()).toEqual(['push rating {"order id":"o3"}']);
  completed.add('o1');
  expect(await asked()).toEqual(['push rating {"order id":"o1"}']);
  completed.clear();
  expect(await asked()).toEqual([]);
});

test.each<[string, string, Ending]>([
  ['another page is open before it finds one', pages.cart, ['onNoData']],
  ['another page is open when it finds one', pages.cart, ['successProcess', { Total: 1 }]],
  ['the connection is lost', pages.home, ['errorProcess', new NoConnectionError().message]],
])('the search for an order to rate ends until home opens again if %s', async (...given) => {
  const [, opened, answer] = given;
  const answers: Ending[] = [answer, ['successProcess', { Total: 1 }]];
  const openHome = (app: object) => {
    const surroundings = {
      member: {},
      pageId: pages.home as string,
      controls: { [pages.home]: {}, [pages.cart]: {} },
      services: {
        getDataDB({ pathOnDb }: Record<string, unknown>): Ending {
          if (String(pathOnDb) === 'Calificaciones pendientes')
            return ['successProcess', { o1: {}, o2: {} }];
          if (answers.length === 2) surroundings.pageId = opened;
          return answers.shift() ?? ['errorProcess'];
        },
      },
    };
    const values = Object.entries(app).map(([key, value]) => setAppValue({ key, value }));
    return runFlow([...values, ...askForRatingOnce], surroundings);
  };
  const { app, noticed } = await openHome({});
  expect([answers.length, noticed]).toEqual([1, []]);
  expect((await openHome(app)).noticed).toEqual(['push rating {"order id":"o1"}']);
});
