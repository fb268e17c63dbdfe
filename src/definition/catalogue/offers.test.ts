import { runFlow } from '../../../test/runFlow';
import { setAppValue } from '../builtInFunctions';
import { call, literal, result, type Steps } from '../dsl';
import { processes } from '../processes';
import { toast } from '../steps';

import * as branchColumns from './branchColumns';

const NOW = 1_800_000_000_000;

beforeEach(() => jest.spyOn(Date, 'now').mockReturnValue(NOW));
afterEach(() => jest.restoreAllMocks());

const tell = (name: string): Steps => [toast(name), toast(result())];

/** Runs steps for branch 7125 and returns the toasts that they show, as one text. */
async function ask(question: Steps) {
  const { noticed } = await runFlow(
    [setAppValue({ key: 'sucursal', value: '7125' }), ...branchColumns.chooseColumns, ...question],
    { member: {} },
  );
  return noticed.map((line) => line.replace('toast ', '')).join(' ');
}

const offer = { PRECIO_7125: 45, PRECIOOFERTA_7125: 30, INICIOOFERTA_7125: 0, FINOFERTA_7125: NOW };

test.each<[name: string, product: object, answers: string]>([
  ['ends right now', {}, 'onUnico 30 onPrice 30'],
  ['ended', { FINOFERTA_7125: NOW - 1 }, 'onUnico 45 onEmpty 45'],
  ['has no end', { FINOFERTA_7125: undefined }, 'onUnico 45 onEmpty 45'],
  ['begins later', { INICIOOFERTA_7125: NOW + 1 }, 'onUnico 45 onEmpty 45'],
  ['costs nothing', { PRECIOOFERTA_7125: 0 }, 'onUnico 45 onEmpty 45'],
  ['costs more', { PRECIOOFERTA_7125: '50' }, 'onUnico 50 onPrice 50'],
  ['goes to the club card', { OFERTA_7125: 103 }, 'onUnico 45 onPrice 30'],
  [
    'goes to the club card, with its type as a text',
    { OFERTA_7125: '103' },
    'onUnico 45 onPrice 30',
  ],
  [
    'is of another branch',
    { PRECIOOFERTA_7125: undefined, PRECIOOFERTA_7120: 30 },
    'onUnico 45 onEmpty 45',
  ],
])('the shopper pays the right price for an offer that %s', async (_name, product, answers) => {
  const Producto = literal({ ...offer, ...product });
  const question = call(
    processes.offerPrice,
    { Producto },
    { onUnico: tell('onUnico'), onPrice: tell('onPrice'), onEmpty: tell('onEmpty') },
  );
  expect(await ask([question])).toBe(answers);
});

test.each<[name: string, product: object, decoration: string]>([
  ['an offer', {}, 'line-through'],
  ['no offer', { PRECIOOFERTA_7125: 0 }, 'none'],
  ['a bonus', { OFERTA_7125: '103' }, 'none'],
])('only an offer strikes the regular price through (%s)', async (_name, product, decoration) => {
  const producto = literal({ Data: { ...offer, ...product } });
  const question = call(processes.priceDecoration, { producto }, { onDone: [toast(result())] });
  expect(await ask([question])).toBe(decoration);
});

const FOR_SALE = 'onExistencia undefined onOcultar false';
const SOLD_OUT = 'onSinStock 3 onOcultar true';

test.each<[stock: unknown, price: unknown, answers: string]>([
  ['12', 45, FOR_SALE],
  [0.3, '45', FOR_SALE],
  [0, 45, SOLD_OUT],
  [undefined, 45, SOLD_OUT],
  ['x', 45, SOLD_OUT],
  [12, 0, SOLD_OUT],
  [12, undefined, SOLD_OUT],
])('a sale needs both stock and price (%j, %j)', async (EXISTENCIA_7125, PRECIO_7125, answers) => {
  const question = call(
    processes.checkStock,
    { Producto: literal({ Data: { EXISTENCIA_7125, PRECIO_7125 } }), SEC_LENGTH: '2' },
    {
      onExistencia: tell('onExistencia'),
      onSinStock: tell('onSinStock'),
      onOcultar: tell('onOcultar'),
    },
  );
  expect(await ask([question])).toBe(answers);
});
