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

const isSettled = compute(
  as(
    'kept',
    getDataLocal(
      { pathOnLS: place },
      {
        onNoData: [give(false)],
        errorProcess: [give(false)],
        successProcess: [
          when(
            out('kept', 'tarjeta'),
            '==',
            input('PagoID'),
            [when(out('kept', 'total'), '==', input('Total'), [give(true)], [give(false)])],
            [give(false)],
          ),
        ],
      },
    ),
  ),
);

const settled: Steps = [answer('onPagoID', input('MetodoPago'))];

const payByCard = when(isSettled, '==', true, settled, [
  call(
    processes.chargeCard,
    { total: input('Total') },
    {
      onSuccess: [
        setDataLocal({
          updates: put(
            SETTLED,
            userId,
            object({ tarjeta: input('PagoID'), total: input('Total') }),
          ),
        }),
        ...settled,
      ],
      onError: fail(result()),
    },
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

const CHARGE = recordId('charge of a card');

const charge = given(
  CHARGE,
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
        conekta.createCharge(
          {
            'Id Orden': result('data.id'),
            'Id Tarjeta': custom('pago default'),
            Total: out(AMOUNT),
          },
          {
            success: [answer('onSuccess', result('data.id'))],
            error: fail('Error, no se pudo crear el cargo de tu compra'),
          },
        ),
      ],
      error: fail(
        'No se pudo al crear el checkout, tu tarjeta tiene fondos insuficientes o la cantidad de tu carrito mínima debe ser de 10 pesos',
      ),
    },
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
