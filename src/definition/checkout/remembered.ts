import { dbPath, given, out, puts, run, type Steps } from '../author';
import { recordId } from '../ids';
import { getDataLocal, setDataLocal } from '../kinds';

import { SENT } from './rememberedOrder';
import { KEPT } from './rememberedPayment';

/** By its place in the device's data the record that reads it. */
const remembered = [KEPT, SENT].map((place) => ({
  place,
  id: recordId(`all of ${place}`),
}));

export const handlers: Steps = remembered.map(({ place, id }) =>
  given(id, getDataLocal({ pathOnLS: dbPath([place]) })),
);

/**
 * The device forgets its cart and its searches when the member or the branch changes. What is paid
 * and still without its order stays: these steps run before and after.
 */
export const holdRemembered: Steps = remembered.map(({ id }) => run(id));
export const restoreRemembered: Steps = [
  setDataLocal({ updates: puts(...remembered.map(({ place, id }) => [place, out(id)])) }),
];
