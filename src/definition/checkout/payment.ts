import {
  answer,
  as,
  call,
  compute,
  custom,
  dbPath,
  give,
  given,
  input,
  last,
  mapValues,
  memberPhone,
  object,
  out,
  put,
  result,
  run,
  userId,
  type Step,
  type Steps,
  type Value,
} from '../author';
import { contactPhone, ifNoPhone } from '../cards/contactPhone';
import { recordId } from '../ids';
import {
  arithmetic,
  deleteDataLocal,
  getDataLocal,
  globalFormatter,
  setDataLocal,
  setPageValue,
  setUserCustomData,
  updateAuthInfo,
} from '../kinds';
import { processes, type Bodies } from '../processes';
import { conekta } from '../services/conekta';
import { choose, ifEmpty, when } from '../steps';

const fail = (message: Value): Steps => [answer('onError', message)];

// ---------- a payment by card outlives the attempt to order, so that nobody pays twice

const SETTLED = 'pago liquidado';
const place = dbPath([SETTLED, userId]);

export const forgetPayment = deleteDataLocal({ updates: place });

/** The payment's order at the card service is known before the card is charged. */
const keepPayment = (members: { orden: Value; pagado: boolean }) =>
  setDataLocal({
    updates: put(
      SETTLED,
      userId,
      object({ ...members, tarjeta: custom('pago default'), total: input('total') }),
    ),
  });

/** Of the last payment, when it was for this total on this card. */
const kept = (member: 'orden' | 'pagado', total: Value) =>
  compute(
    as(
      'kept',
      getDataLocal(
        { pathOnLS: place },
        {
          onNoData: [give()],
          errorProcess: [give()],
          successProcess: [
            when(
              out('kept', 'tarjeta'),
              '==',
              custom('pago default'),
              [when(out('kept', 'total'), '==', total, [give(out('kept', member))], [give()])],
              [give()],
            ),
          ],
        },
      ),
    ),
  );

const settled: Steps = [answer('onPagoID', input('MetodoPago'))];

const payByCard = when(kept('pagado', input('Total')), '==', true, settled, [
  call(
    processes.chargeCard,
    { total: input('Total') },
    { onSuccess: settled, onError: fail(result()) },
  ),
]);

const BY_CARD = recordId('payment by card');
const methods: Record<string, Step> = {
  american_express: run(BY_CARD),
  carnet: run(BY_CARD),
  efectivo: answer('onPagoID', 'efectivo'),
  mastercard: run(BY_CARD),
  terminal: answer('onPagoID', 'terminal'),
  visa: given(BY_CARD, payByCard),
};

// ---------- the charge

const AMOUNT = 'centavos';

const without = (character: string, text: Value) =>
  globalFormatter({
    originData: text,
    originType: 'string',
    originTypeDetail: character,
    targetType: 'replaceAll',
    targetTypeDetail: '',
  });

const ORDER = 'orden';

const succeed = (charge: Value): Steps => [
  keepPayment({ orden: input(ORDER), pagado: true }),
  answer('onSuccess', charge),
];

const UNSURE = fail('No pudimos confirmar tu pago. Inténtalo de nuevo: no se te cobrará dos veces');

/** The answer to a charge can get lost on its way, after the money has moved. */
const askWhetherPaid = (notPaid: Steps) =>
  conekta.getOrder(
    { 'Id Orden': input(ORDER) },
    {
      success: [
        when(
          result('data.payment_status'),
          '==',
          'paid',
          succeed(result('data.charges.data.0.id')),
          notPaid,
        ),
      ],
      // an order that the service does not know stands in nobody's way
      error: [ifEmpty(result('details'), [], [forgetPayment]), ...UNSURE],
    },
  );

const CHARGE_ORDER = recordId('charge of an order');

const chargeOrder = given(
  CHARGE_ORDER,
  as(
    'charge',
    conekta.createCharge(
      { 'Id Orden': input(ORDER), 'Id Tarjeta': custom('pago default'), Total: out(AMOUNT) },
      {
        success: succeed(result('data.id')),
        error: [
          askWhetherPaid([
            ifEmpty(out('charge', 'details'), UNSURE, [
              forgetPayment,
              ...fail('Error, no se pudo crear el cargo de tu compra'),
            ]),
          ]),
        ],
      },
    ),
  ),
);

const CHARGE = recordId('charge of a card');

const charge = given(
  CHARGE,
  ifEmpty(
    kept('orden', input('total')),
    [
      conekta.createCheckout(
        {
          'Id Cliente': custom('conektaID'),
          Descripción: 'Super Velmora App',
          'Cantidad 1': '1',
          Total: out(AMOUNT),
          Phone: compute(without('-', memberPhone), without(' ', last()), give(last())),
        },
        {
          success: [
            setPageValue({ key: ORDER, value: result('data.id') }),
            keepPayment({ orden: input(ORDER), pagado: false }),
            chargeOrder,
          ],
          error: fail(
            'No se pudo al crear el checkout, tu tarjeta tiene fondos insuficientes o la cantidad de tu carrito mínima debe ser de 10 pesos',
          ),
        },
      ),
    ],
    [
      setPageValue({ key: ORDER, value: kept('orden', input('total')) }),
      askWhetherPaid([run(CHARGE_ORDER)]),
    ],
  ),
);

const noCustomer = fail('No pudimos consultar tus datos de pago');

const CHARGE_CUSTOMER = recordId('charge of a customer');

/** The service wants a phone of its customers. */
const chargeCustomer = given(
  CHARGE_CUSTOMER,
  conekta.getCustomer(
    { 'Id Cliente': custom('conektaID') },
    {
      success: [
        ifEmpty(
          result('data.phone'),
          [
            conekta.updateCustomer(
              { 'Client ID': custom('conektaID'), Phone: memberPhone },
              {
                success: [setUserCustomData({ key: 'conektaPhone', value: true }), run(CHARGE)],
                error: noCustomer,
              },
            ),
          ],
          [charge],
        ),
      ],
      error: noCustomer,
    },
  ),
);

const storeContactPhone = updateAuthInfo(
  { key: 'phone', value: contactPhone },
  {
    then: [ifNoPhone(noCustomer, [run(CHARGE_CUSTOMER)])],
    error: noCustomer,
    notLoggedIn: noCustomer,
  },
);

export const bodies: Bodies = {
  pay: [
    choose(
      input('MetodoPago'),
      mapValues(methods, (step, method) => ({ is: method, then: [step] })),
      fail('Método de pago invalido'),
    ),
  ],

  chargeCard: [
    arithmetic({ a: input('total'), b: 100, operator: '*' }),
    as(AMOUNT, globalFormatter({ originData: last(), originType: 'number', targetType: 'round' })),
    ifNoPhone([storeContactPhone], [chargeCustomer]),
  ],
};
