import { arithmetic, globalFormatter } from '../builtInFunctions';
import {
  as,
  last,
  memberData,
  memberEmail,
  memberName,
  now,
  out,
  result,
  runCallback,
  type Steps,
  type Value,
} from '../dsl';
import type { Bodies } from '../processes';
import { conekta } from '../services/conekta';
import { ifEmpty, readMember, saveIfMissing } from '../steps';

import { phoneOrContact } from './contactPhone';

const notSaved: Steps = [runCallback('Error', 'Create client ID conekta failed')];

export const bodies: Bodies = {
  // returns the member's customer id at the card service, and creates the customer if there is none
  paymentCustomer: [
    ifEmpty(
      memberData('conektaID'),
      [
        readMember((stored) => {
          const id = stored('customData.conektaID');
          return [ifEmpty(id, createCustomer(), [keepCustomer(id)])];
        }, notSaved),
      ],
      [runCallback('Exito', memberData('conektaID'))],
    ),
  ],
};

function createCustomer(): Steps {
  return [
    arithmetic({ a: now, b: 1000, operator: '/' }),
    as(
      'seconds',
      globalFormatter({ originData: last(), originType: 'number', targetType: 'round' }),
    ),
    conekta.createCustomer(
      {
        Nombre: memberName,
        Email: memberEmail,
        'Current timestamp in seconds': out('seconds'),
        'Phone number': phoneOrContact(),
      },
      { error: notSaved, success: [keepCustomer(result('id'))] },
    ),
  ];
}

/**
 * Stores the member's customer id of the card service. Keeps an id that is already stored, because
 * her saved cards belong to it.
 */
function keepCustomer(id: Value) {
  return saveIfMissing(
    { conektaID: id },
    [runCallback('Exito', memberData('conektaID'))],
    notSaved,
  );
}
