import {
  answer,
  as,
  call,
  custom,
  given,
  input,
  memberEmail,
  memberName,
  out,
  result,
  type Steps,
} from '../../author';
import { dateOnCard, withoutBlanks } from '../../cards/cardFields';
import { processes, type Bodies } from '../../processes';
import { ifEmpty, keepMissing } from '../../steps';
import {
  createCardToken,
  createSecondCard,
  createSecondCustomer,
} from '../services/secondCardService';

const NEW_CUSTOMER = 'func_2h2k9RVdVGbfX5vegRt41n';

const failed = (message?: string): Steps => [answer('Error', message)];

/** For a second card service. The shop has no account with it, so all requests fail. */
export const bodies: Bodies = {
  secondServiceCustomer: [
    ifEmpty(
      custom('stripe id'),
      [
        given(
          NEW_CUSTOMER,
          createSecondCustomer(
            { email: memberEmail, customerName: memberName },
            {
              success: [
                given(
                  'func_wPQCdgLP76Efk91sQLAQp8',
                  keepMissing({ 'stripe id': result('id') }, [], []),
                ),
                given('func_rCgMmQSZAvP9cuHXGHyV51', answer('Exito', out(NEW_CUSTOMER, 'id'))),
              ],
              error: failed(),
            },
          ),
        ),
      ],
      [answer('Exito', custom('stripe id'))],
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
            { customerId: custom('stripe id'), source: result('token') },
            {
              error: failed('Error al asociar la tarjeta al usuario'),
              success: [
                call(
                  processes.setPaymentMethod,
                  { brand: result('brand'), 'id pago': result('id'), last4: result('last4') },
                  { Error: [answer('Error', result())], Exito: [answer('Exito', result())] },
                ),
              ],
            },
          ),
        ],
      },
    ),
  ],
};
