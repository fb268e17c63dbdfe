import { dbPath, given, out, put, run, type Steps } from '../author';
import { recordId } from '../ids';
import { getDataLocal, setDataLocal } from '../kinds';

import { KEPT } from './cardPayment';
import { SENT } from './sentOrder';

/** By its place in the device's data the record that reads it. */
const unsettled = [KEPT, SENT].map((place) => ({ place, id: recordId(`all of ${place}`) }));

export const handlers: Steps = unsettled.map(({ place, id }) =>
  given(id, getDataLocal({ pathOnLS: dbPath([place]) })),
);

/**
 * The device forgets its cart and its searches when the member or the branch changes. What is paid
 * and still without its order stays: these steps run before and after.
 */
export const holdUnsettled: Steps = unsettled.map(({ id }) => run(id));
export const restoreUnsettled: Steps = unsettled.map(({ place, id }) =>
  setDataLocal({ updates: put(place, out(id)) }),
);
