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

const order = (payment_status: string) =>
  ['success', { data: { payment_status, charges: { data: [{ id: 'chg_1' }] } } }] as const;
const unsure = 'No pudimos confirmar tu pago. Inténtalo de nuevo: no se te cobrará dos veces';

test.each([
  ['a lost answer of a charge that went through', undefined, order('paid'), 'visa'],
  ['a lost answer, card not charged yet', undefined, order('pending_payment'), unsure],
  ['no connection any more', undefined, ['error'] as const, unsure],
  [
    'a refused card',
    { details: [{ message: 'declined' }] },
    order('declined'),
    'Error, no se pudo crear el cargo de tu compra',
  ],
])('%s', async (_, failure, found, heard) => {
  const charged: unknown[] = [];
  const services: Surroundings['services'] = {
    'Obtener un cliente': () => ['success', { data: { phone: '1' } }],
    'Crear un checkout': () => ['success', { data: { id: `ord_${charged.length}` } }],
    'Crear Cargo': (inputs) => {
      charged.push(inputs['Id Orden']);
      return ['error', failure];
    },
    'Obtener una orden': () => found,
  };
  const { noticed, local } = await pay('visa', 345, { services });
  expect(noticed).toEqual([`toast ${heard}`]);

  // only a charge that is known to have failed makes way for a second order at the service
  await pay('visa', 345, { services, local: local as Surroundings['local'] });
  expect(new Set(charged)).toEqual(new Set(failure ? ['ord_0', 'ord_1'] : ['ord_0']));
});
