import { runFlow } from '../../../test/runFlow';
import { call, result } from '../author';
import { processes } from '../processes';
import { toast } from '../steps';

import * as payment from './payment';

type Surroundings = NonNullable<Parameters<typeof runFlow>[2]>;
const member = { conektaID: 'cus_1', 'pago default': 'src_1' };

/** Pays, and gives what the shopper would hear and what the card service was asked. */
async function pay(method: string, total: string | number, more: Surroundings = {}) {
  const asked: unknown[] = [];
  const { noticed, local } = await runFlow(
    [payment],
    [
      call(
        processes.pay,
        { MetodoPago: method, PagoID: 'src_1', Total: total },
        { onPagoID: [toast(result())], onError: [toast(result())] },
      ),
    ],
    {
      member,
      phone: '55-1234 5678',
      services: {
        'Obtener un cliente': () => ['success', { data: { phone: '1' } }],
        'Crear un checkout': ({ Total, Phone }) => {
          asked.push(Total, Phone);
          return ['success', { data: { id: 'ord_1' } }];
        },
        'Crear Cargo': ({ Total }) => {
          asked.push(Total);
          return ['success', { data: { id: 'chg_1' } }];
        },
      },
      ...more,
    },
  );
  return { noticed, asked, local };
}

test.each<[string, string | number, string, unknown[]]>([
  ['efectivo', 345, 'efectivo', []],
  ['terminal', 345, 'terminal', []],
  ['carnet', '350', 'carnet', [35000, '5512345678', 35000]],
  ['visa', 145.145, 'visa', [14515, '5512345678', 14515]],
  ['Visa', 345, 'Método de pago invalido', []],
  ['', 345, 'Método de pago invalido', []],
])('"%s" pays %s', async (method, total, answer, asked) => {
  expect(await pay(method, total)).toMatchObject({ noticed: [`toast ${answer}`], asked });
});

test('a phone that cannot be kept ends the payment', async () => {
  const { noticed, asked } = await pay('visa', 345, {
    phone: '0',
    endings: { updateAuthInfo: ['then'] },
  });
  expect([noticed, asked]).toEqual([['toast No pudimos consultar tus datos de pago'], []]);
});

test('one payment settles one price on one card', async () => {
  const { local } = await pay('visa', 345);
  const again = async (method: string, total: number) =>
    (await pay(method, total, { local: local as Surroundings['local'] })).asked.length > 0;
  expect([await again('visa', 345), await again('visa', 346)]).toEqual([false, true]);
});
