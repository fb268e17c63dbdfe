import { from, fixed, ownModule } from '../../services/service';

/**
 * Id of a card service with which the shop has no account. The definition does not contain this
 * service, so all its calls run their `error` callback.
 */
const API_ID = 'hx3bqYc1kUmLw8ZtRpVf6N';
const form = { method: 'POST', asForm: true, outputs: { id: 'data.id' } } as const;

export const createSecondCustomer = ownModule(API_ID, 'Stripe', {
  ...form,
  name: 'Create a customer',
  endPoint: 'customers',
  body: { email: from('email'), name: from('customerName') },
  inputs: { email: 'string!', customerName: 'string!' },
});

export const createCardToken = ownModule(API_ID, 'Stripe', {
  ...form,
  name: 'Create a card token',
  endPoint: 'tokens',
  body: {
    'card.number': from('number'),
    'card.exp_month': from('exp_month'),
    'card.exp_year': from('exp_year'),
    'card.cvc': from('cvc'),
    'card.name': from('name'),
    'card.address_zip': from('address_zip'),
  },
  inputs: {
    number: 'string!',
    exp_month: 'string!',
    exp_year: 'string!',
    cvc: 'string!',
    name: 'string!',
    address_zip: 'string',
  },
  outputs: { token: 'data.id' },
});

export const createSecondCard = ownModule(API_ID, 'Stripe', {
  ...form,
  name: 'Create a card',
  endPoint: 'customers',
  segments: [from('customerId'), fixed('sources')],
  body: { source: from('source') },
  inputs: { customerId: 'string!', source: 'string!' },
});
