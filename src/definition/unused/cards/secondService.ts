import { dateOnCard, withoutBlanks } from '../../cards/cardFields';
import {
  as,
  call,
  input,
  memberData,
  memberEmail,
  memberName,
  out,
  result,
  runCallback,
  withId,
  type Steps,
} from '../../dsl';
import { processes, type Bodies } from '../../processes';
import { ifEmpty, saveIfMissing } from '../../steps';
import {
  createCardToken,
  createSecondCard,
  createSecondCustomer,
} from '../services/secondCardService';

const NEW_CUSTOMER = 'func_2h2k9RVdVGbfX5vegRt41n';

const failed = (message?: string): Steps => [runCallback('Error', message)];

/** Processes for a second card service. The shop has no account there, so all requests fail. */
export const bodies: Bodies = {
  secondServiceCustomer: [
    ifEmpty(
      memberData('stripe id'),
      [
        withId(
          NEW_CUSTOMER,
          createSecondCustomer(
            { email: memberEmail, customerName: memberName },
            {
              success: [
                withId(
                  'func_wPQCdgLP76Efk91sQLAQp8',
                  saveIfMissing({ 'stripe id': result('id') }, [], []),
                ),
                withId(
                  'func_rCgMmQSZAvP9cuHXGHyV51',
                  runCallback('Exito', out(NEW_CUSTOMER, 'id')),
                ),
              ],
              error: failed(),
            },
          ),
        ),
      ],
      [runCallback('Exito', memberData('stripe id'))],
    ),
  ],

  secondServiceCard: [
    as('number', withoutBlanks(input('numero'))),
    as('month', dateOnCard(input('fecha vencimiento'), 'MM')),
    as('year', dateOnCard(input('fecha vencimiento'), 'YY')),
    createCardToken(
      {
        number: out('number'),
        exp_month: out('month'),
        exp_year: out('year'),
        cvc: input('cvv'),
        name: input('nombre titular'),
        address_zip: input('cp'),
      },
      {
        error: failed('Error al registrar tu tarjeta'),
        success: [
          createSecondCard(
            { customerId: memberData('stripe id'), source: result('token') },
            {
              error: failed('Error al asociar la tarjeta al usuario'),
              success: [
                call(
                  processes.setPaymentMethod,
                  { brand: result('brand'), 'id pago': result('id'), last4: result('last4') },
                  {
                    Error: [runCallback('Error', result())],
                    Exito: [runCallback('Exito', result())],
                  },
                ),
              ],
            },
          ),
        ],
      },
    ),
  ],
};
