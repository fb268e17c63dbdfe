import { runFlow, type Ending } from '../../../test/runFlow';
import { call, result } from '../dsl';
import { processes } from '../processes';
import { toast } from '../steps';

type Surroundings = NonNullable<Parameters<typeof runFlow>[1]>;
const member = { conektaID: 'cus_1', 'pago default': 'src_1' };
const customer = { id: 'cus_1', phone: '1', payment_sources: { data: [{ id: 'src_1' }] } };

/** Runs `pay`. Returns the messages, what the card service received, and the local data. */
async function pay(method: string, total: string | number, more: Surroundings = {}) {
  const asked: unknown[] = [];
  const { noticed, local } = await runFlow(
    [
      call(
        processes.pay,
        { MetodoPago: method, PagoID: 'src_1', Total: total },
        { onPagoID: [toast(result())], onError: [toast(result())] },
      ),
    ],
    {
      member: { ...member, brand: method },
      phone: '55-1234 5678',
      services: {
        'Obtener un cliente': () => ['success', { data: customer }],
        'Crear un checkout': ({ Total, Phone }) => {
          asked.push(Total, Phone);
          return ['success', { data: { id: 'ord_1' } }];
        },
        'Crear Cargo': ({ Total }) => {
          asked.push(Total);
          return ['success', { data: { id: 'chg_1', status: 'paid' } }];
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
])('paying by "%s" a total of %s ends with "%s"', async (method, total, answer, asked) => {
  expect(await pay(method, total)).toMatchObject({ noticed: [`toast ${answer}`], asked });
});

test.each<[string, Surroundings, unknown[]]>([
  ['phone', { phone: '0', endings: { updateAuthInfo: ['then'] } }, []],
  // if the device did not remember the payment, a retry would charge the card again
  ['payment', { endings: { setDataLocal: ['errorProcess'] } }, [34500, '5512345678']],
])('if the %s cannot be saved, the card is not charged', async (_, more, begun) => {
  const { noticed, asked } = await pay('visa', 345, more);
  expect([noticed, asked]).toEqual([
    ['toast No pudimos consultar tus datos de pago. Inténtalo de nuevo.'],
    begun,
  ]);
});

test.each([
  ['0', expect.stringMatching(/^[+]\d+$/)],
  ['55 2222 3333', '55 2222 3333'],
])('if the app knows no phone, it saves the stored "%s" or the store’s', async (phone, kept) => {
  const written: unknown[] = [];
  await pay('visa', 345, {
    phone: '0',
    endings: { getDataFromOtherUser: ['successProcess', { phone }] },
    services: {
      updateAuthInfo: ({ value }) => {
        written.push(value);
        return ['then'];
      },
    },
  });
  expect(written).toEqual([kept]);
});

const others = { data: [{ id: 'src_2' }] };
const gone = 'Tu tarjeta ya no está guardada. Elige otra forma de pago.';
// The customer's record lists at most five cards. To find any other, the app loads the full list.
test.each<[string, object | undefined, unknown, string]>([
  [
    'among the first five',
    { ...customer.payment_sources, has_more: true },
    ['onSucces', []],
    'visa',
  ],
  ['the only one, deleted', undefined, undefined, gone],
  ['deleted', others, undefined, gone],
  ['behind the first five', { ...others, has_more: true }, ['onSucces', [{ id: 'src_1' }]], 'visa'],
  ['one of many, deleted', { ...others, has_more: true }, ['onSucces', others.data], gone],
  [
    'not in the record, while the full list fails to load',
    { ...others, has_more: true },
    ['onError'],
    'visa',
  ],
])('only a deleted card is refused: one that is %s', async (_, payment_sources, list, answer) => {
  const { noticed } = await pay('visa', 345, {
    endings: {
      ...(!!list && { [processes.listCards.id]: list as ['onError'] }),
      'Obtener un cliente': ['success', { data: { ...customer, payment_sources } }],
      'Crear un checkout': ['success', { data: { id: 'ord_1' } }],
      'Crear Cargo': ['success', { data: { id: 'chg_1', status: 'paid' } }],
    },
    services: {},
  });
  expect(noticed).toEqual([`toast ${answer}`]);
});

const refusalOf = (type: string) => ({ object: 'error', type, details: [{ message: type }] });
const refusal = refusalOf('processing_error');
const unsure = 'No pudimos confirmar tu pago. Inténtalo de nuevo: no se te cobrará dos veces';

interface Behaviour {
  takesMoney?: boolean;
  /** The error in response to a charge. `LOST` means that there is no response. */
  failure?: unknown;
  status?: string;
  /** The error in response to a request for the state of a payment order. */
  fault?: unknown;
  /** Further values of a payment order that is not paid. */
  unpaid?: object;
}
const TO_CONFIRM = { next_action: { type: 'redirect_to_url' } };

/** A card service that remembers which payment orders were paid. */
function cardService(behaviour: Behaviour = {}) {
  const { takesMoney = true, failure, status = 'paid', fault, unpaid } = behaviour;
  const paid: string[] = [];
  const charged: unknown[] = [];
  let orders = 0;
  const services: Surroundings['services'] = {
    'Obtener un cliente': () => ['success', { data: customer }],
    'Crear un checkout': () => ['success', { data: { id: `ord_${++orders}` } }],
    'Crear Cargo': (inputs) => {
      charged.push(inputs['Id Orden']);
      if (takesMoney) paid.push(String(inputs['Id Orden']));
      return failure === undefined
        ? ['success', { data: { id: 'chg_1', status } }]
        : ['error', failure];
    },
    'Obtener una orden': (inputs) => {
      const isPaid = paid.includes(String(inputs['Id Orden']));
      const data = isPaid
        ? { payment_status: 'paid' }
        : { payment_status: 'pending_payment', ...unpaid };
      return fault === undefined ? ['success', { data }] : ['error', fault];
    },
  };
  return { services, charged };
}
const LOST = null;

test.each([
  ['it refused', refusal, /^toast No se pudo al crear el checkout, tu tarjeta tiene fondos/],
  ['it failed', refusalOf('api_error'), /^toast No pudimos consultar tus datos de pago/],
  ['it did not respond', LOST, /^toast No pudimos consultar tus datos de pago/],
])('the shopper is told why the card service created no order: %s', async (_, failure, heard) => {
  const { services } = cardService();
  const { noticed } = await pay('visa', 345, {
    services: { ...services, 'Crear un checkout': () => ['error', failure] },
  });
  expect(noticed).toEqual([expect.stringMatching(heard)]);
});

test.each([
  ['Obtener un cliente', '<!doctype html>'],
  ['Crear un checkout', '<!doctype html>'],
  ['Crear un checkout', ''],
])('if "%s" responds with "%s", the card is not charged', async (module, data) => {
  const { services, charged } = cardService();
  const { noticed, local } = await pay('visa', 345, {
    services: { ...services, [module]: () => ['success', { data }] },
  });
  expect([noticed, charged, local]).toEqual([
    ['toast No pudimos consultar tus datos de pago. Inténtalo de nuevo.'],
    [],
    {},
  ]);
});

test('an order that was paid by card is not paid again, not even in cash', async () => {
  const { services, charged } = cardService();
  let { local } = await pay('visa', 345, { services });
  const again = async (method: string, total: number) => {
    const answer = await pay(method, total, { services, local: local as Surroundings['local'] });
    local = answer.local;
    return answer.noticed;
  };
  const paid = 'toast Tu pedido ya está pagado con tarjeta';
  expect(await again('visa', 345)).toEqual([paid, 'toast visa']);
  expect(await again('efectivo', 345)).toEqual([paid, 'toast visa']);
  expect(charged).toEqual(['ord_1']);

  // an order with another total is paid separately, but only after a warning
  for (const total of [450, 400]) {
    expect(await again('efectivo', total)).toEqual([
      expect.stringMatching(/^toast Ya pagaste \$345\.00 con tarjeta .* se paga aparte/),
    ]);
  }
  expect(await again('efectivo', 345)).toEqual([paid, 'toast visa']);
  expect(await again('efectivo', 400)).toEqual(['toast efectivo']);
  expect(await again('visa', 400)).toEqual(['toast visa']);
  expect(charged).toEqual(['ord_1', 'ord_2']);
});

test('cash is refused as long as a charge may still be pending, for a minute at most', async () => {
  const { services } = cardService({ failure: LOST, takesMoney: false });
  const { local } = await pay('visa', 345, { services });
  const inCash = async (kept: object) =>
    (await pay('efectivo', 345, { services, local: kept as Surroundings['local'] })).noticed;
  expect(await inCash(local as object)).toEqual([`toast ${unsure}`]);
  const payment = { orden: 'ord_1', metodo: 'visa', total: 345, desde: Date.now() - 61_000 };
  expect(await inCash({ 'pago liquidado': { member: payment } })).toEqual(['toast efectivo']);
});

test.each([
  ['has reached the card service late', -61_000, [{ id: 'chg_1' }]],
  ['was sent before the phone’s clock was set back', 3_600_000, []],
])('a charge that %s blocks cash for a minute', async (_, offset, data) => {
  const { services } = cardService({ takesMoney: false, unpaid: { charges: { data } } });
  const start = Date.now();
  const payment = { orden: 'ord_1', metodo: 'visa', total: 345, desde: start + offset };
  let local: unknown = { 'pago liquidado': { member: payment } };
  const heard = [];
  const clock = jest.spyOn(Date, 'now');
  for (const seconds of [0, 55, 65]) {
    clock.mockReturnValue(start + seconds * 1000);
    const answer = await pay('efectivo', 345, { services, local: local as Surroundings['local'] });
    local = answer.local;
    heard.push(...answer.noticed);
  }
  clock.mockRestore();
  expect(heard).toEqual([unsure, unsure, 'efectivo'].map((text) => `toast ${text}`));
});

test.each<[string, Ending]>([
  ['does not respond', ['error', LOST]],
  ['has an internal error', ['error', refusalOf('api_error')]],
  ['responds with a web page', ['success', { data: '<!doctype html>' }]],
  ['responds with nothing', ['success', { data: '' }]],
])('if the card service %s, only cash is accepted, after a warning', async (_, ending) => {
  const { charged, ...service } = cardService();
  const services = { ...service.services, 'Obtener una orden': () => ending };
  const payment = { orden: 'ord_1', metodo: 'visa', total: 345, desde: Date.now() - 61_000 };
  let local: unknown = { 'pago liquidado': { member: payment } };
  const again = async (method: string) => {
    const answer = await pay(method, 345, { services, local: local as Surroundings['local'] });
    local = answer.local;
    return answer.noticed;
  };
  expect(await again('visa')).toEqual([`toast ${unsure}`]);
  expect(await again('efectivo')).toEqual([expect.stringMatching(/^toast Quizá ya pagaste/)]);
  expect(await again('efectivo')).toEqual(['toast efectivo']);
  expect(charged).toEqual([]);
});

test('a warning about an uncertain payment is repeated if the payment was confirmed in between', async () => {
  const payment = { orden: 'ord_1', metodo: 'visa', total: 345, desde: Date.now() - 61_000 };
  let local: unknown = { 'pago liquidado': { member: payment } };
  const heard = [];
  for (const [payment_status, isDown] of [['', true], ['paid'], ['', true]] as const) {
    const answer = await pay('terminal', 345, {
      local: local as Surroundings['local'],
      services: {
        'Obtener una orden': () => (isDown ? ['error'] : ['success', { data: { payment_status } }]),
      },
    });
    local = answer.local; // still has the payment, as no order was written
    heard.push(answer.noticed.at(-1));
  }
  const warning = expect.stringMatching(/^toast Quizá ya pagaste/);
  expect(heard).toEqual([warning, 'toast visa', warning]);
});

test.each<[string, Behaviour]>([
  ['the card service does not know', { fault: refusalOf('resource_not_found_error') }],
  ['has to be confirmed on a page of the bank', { unpaid: TO_CONFIRM }],
  ['was declined', { unpaid: { payment_status: 'declined' } }],
])('an earlier payment that %s does not prevent a new one', async (_, service) => {
  const { services, charged } = cardService(service);
  const payment = { orden: 'ord_0', metodo: 'visa', total: 345, desde: Date.now() };
  const local = { 'pago liquidado': { member: payment } };
  expect((await pay('efectivo', 345, { services, local })).noticed).toEqual(['toast efectivo']);
  expect((await pay('visa', 345, { services, local })).noticed).toEqual(['toast visa']);
  expect(charged).toEqual(['ord_1']);
});

test.each([
  ['record', { pagos: [{ id: 'ord_0' }] }],
  ['list', [{ id: 'ord_0' }]],
])(
  'if another release stored the payment as a %s, the shopper is warned once and can then pay',
  async (_, payment) => {
    const kept = { 'pago liquidado': { member: payment } };
    const { services, charged } = cardService();
    const first = await pay('visa', 345, { services, local: kept });
    expect(first.noticed).toEqual([expect.stringMatching(/^toast Quizá ya pagaste con tarjeta/)]);
    expect(JSON.stringify(first.local)).toContain('ord_0');
    const second = await pay('visa', 345, {
      services,
      local: first.local as Surroundings['local'],
    });
    expect([second.noticed, charged]).toEqual([['toast visa'], ['ord_1']]);
  },
);

const notCharged = 'Error, no se pudo crear el cargo de tu compra';
const toConfirm =
  'Tu banco pide que confirmes este pago y aquí no se puede. Elige otra forma de pago.';

test.each<[string, Behaviour, string]>([
  ['the response to the charge is lost', { failure: LOST }, 'visa'],
  ['the charge never arrives', { failure: LOST, takesMoney: false }, unsure],
  ['the connection is lost', { failure: LOST, fault: LOST }, unsure],
  ['the service fails', { failure: refusalOf('api_error'), takesMoney: false }, unsure],
  [
    'an earlier charge is still pending',
    { failure: refusalOf('precondition_required_error'), takesMoney: false },
    unsure,
  ],
  [
    'the error is not about the card',
    { failure: refusalOf('authentication_error'), takesMoney: false },
    unsure,
  ],
  ['the card is refused', { failure: refusal, takesMoney: false }, notCharged],
  ['the charge is declined', { status: 'declined', takesMoney: false }, notCharged],
  [
    'the charge is declined, but the response is lost',
    { failure: LOST, takesMoney: false, unpaid: { payment_status: 'declined' } },
    notCharged,
  ],
  ['the charge is neither paid nor declined', { status: 'in_review', takesMoney: false }, unsure],
  ['the bank asks for a confirmation', { status: 'pending_payment', takesMoney: false }, toConfirm],
  [
    'the bank asks for a confirmation, but the response is lost',
    { failure: LOST, takesMoney: false, unpaid: TO_CONFIRM },
    toConfirm,
  ],
])('only a failed charge is replaced by a new one: %s', async (_, service, heard) => {
  const { services, charged } = cardService(service);
  const { noticed, local } = await pay('visa', 345, { services });
  expect(noticed).toEqual([`toast ${heard}`]);

  // the retry only uses a new payment order if the first charge is known to have failed
  await pay('visa', 345, { services, local: local as Surroundings['local'] });
  expect(new Set(charged).size).toBe([notCharged, toConfirm].includes(heard) ? 2 : 1);
});

test('a charge pending for over a minute needs a confirmation, and no longer blocks a new payment', async () => {
  const { services, charged } = cardService({
    failure: refusalOf('precondition_required_error'),
    takesMoney: false,
  });
  const payment = { orden: 'ord_0', metodo: 'visa', total: 345, desde: Date.now() - 61_000 };
  const local = { 'pago liquidado': { member: payment } };
  const first = await pay('visa', 345, { services, local });
  expect([first.noticed, charged]).toEqual([[`toast ${toConfirm}`], ['ord_0']]);
  await pay('visa', 345, { services, local: first.local as Surroundings['local'] });
  expect(charged).toEqual(['ord_0', 'ord_1']);
});

test('a retry does not reset the start time of a pending charge', async () => {
  const { services } = cardService({
    failure: refusalOf('precondition_required_error'),
    takesMoney: false,
  });
  const desde = Date.now();
  const payment = { orden: 'ord_0', metodo: 'visa', total: 345, desde };
  let local: unknown = { 'pago liquidado': { member: payment } };
  const heard = [];
  const clock = jest.spyOn(Date, 'now');
  for (const seconds of [25, 50, 75]) {
    clock.mockReturnValue(desde + seconds * 1000);
    const answer = await pay('visa', 345, { services, local: local as Surroundings['local'] });
    local = answer.local;
    heard.push(...answer.noticed);
  }
  clock.mockRestore();
  expect(heard).toEqual([unsure, unsure, toConfirm].map((text) => `toast ${text}`));
});

test.each([
  ['shows the same time', 0],
  ['is three minutes fast', 180],
  ['is three minutes slow', -180],
])(
  'a charge that the phone has just sent twice counts as pending, even if its clock %s',
  async (_, seconds) => {
    const created_at = Math.floor(Date.now() / 1000) - seconds;
    const { services, charged } = cardService({
      failure: refusalOf('precondition_required_error'),
      takesMoney: false,
      unpaid: {
        get charges() {
          return { data: charged.map((id) => ({ id, created_at })) };
        },
      },
    });
    const payment = { orden: 'ord_0', metodo: 'visa', total: 345, desde: Date.now() - 61_000 };
    let local: unknown = { 'pago liquidado': { member: payment } };
    for (const method of ['visa', 'efectivo']) {
      const answer = await pay(method, 345, { services, local: local as Surroundings['local'] });
      local = answer.local;
      expect(answer.noticed).toEqual([`toast ${unsure}`]);
    }
  },
);

test('cash is refused for a full minute after a charge, even if the phone’s clock is fast', async () => {
  const start = Date.now();
  const created_at = Math.floor(start / 1000) - 45;
  const { services } = cardService({
    failure: refusalOf('precondition_required_error'),
    takesMoney: false,
    unpaid: { charges: { data: [{ id: 'chg_1', created_at }] } },
  });
  const payment = { orden: 'ord_0', metodo: 'visa', total: 345, desde: start };
  const local = { 'pago liquidado': { member: payment } };
  const retry = await pay('visa', 345, { services, local });
  const clock = jest.spyOn(Date, 'now').mockReturnValue(start + 20_000);
  const cash = await pay('efectivo', 345, { services, local: retry.local as typeof local });
  clock.mockRestore();
  expect([retry.noticed, cash.noticed]).toEqual([[`toast ${unsure}`], [`toast ${unsure}`]]);
});

test('if the response to a charge is lost, its id is read from the order', async () => {
  const { services } = cardService({ failure: LOST });
  const order = { data: { payment_status: 'paid', charges: { data: [{ id: 'chg_1' }] } } };
  const { noticed } = await runFlow(
    [
      call(
        processes.chargeCard,
        { total: 345, MetodoPago: 'visa', PagoID: 'src_1' },
        { onSuccess: [toast(result())] },
      ),
    ],
    {
      member,
      phone: '5512345678',
      services: { ...services, 'Obtener una orden': () => ['success', order] },
    },
  );
  expect(noticed).toEqual(['toast chg_1']);
});
