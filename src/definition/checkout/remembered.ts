import { getDataLocal, setDataLocal } from '../builtInFunctions';
import { dbPath, out, puts, run, withId, type Steps } from '../dsl';
import { recordId } from '../ids';

import { REMEMBERED_ORDER } from './rememberedOrder';
import { REMEMBERED_PAYMENT } from './rememberedPayment';

/**
 * The local data that `holdRemembered` and `restoreRemembered` keep when all other local data is
 * deleted. Each entry has the id of the step that reads it.
 */
const remembered = [REMEMBERED_PAYMENT, REMEMBERED_ORDER].map((place) => ({
  place,
  id: recordId(`all of ${place}`),
}));

export const handlers: Steps = remembered.map(({ place, id }) =>
  withId(id, getDataLocal({ pathOnLS: dbPath([place]) })),
);

/**
 * A change of member or branch deletes all local data. To keep payments and orders that are still
 * pending, run `holdRemembered` before the deletion and `restoreRemembered` after it.
 */
export const holdRemembered: Steps = remembered.map(({ id }) => run(id));
export const restoreRemembered: Steps = [
  setDataLocal({ updates: puts(...remembered.map(({ place, id }) => [place, out(id)])) }),
];
