import { dbPath, put, result, userId, type Steps } from '../author';
import { holdRemembered, restoreRemembered } from '../checkout/remembered';
import { deleteAllDataLocal, getDataLocal, setDataLocal } from '../kinds';
import { when } from '../steps';

const OWNER = 'socio';

export const emptyPhone: Steps = [...holdRemembered, deleteAllDataLocal(), ...restoreRemembered];

/** Notes that the cart and the searches on this phone belong to the signed-in member. */
export const ownPhone = setDataLocal({ updates: put(OWNER, userId) });

/** For guests: runs `then` if the phone has data of a member whose session has expired. */
export const ifMemberWaits = (then: Steps, otherwise: Steps = []) =>
  getDataLocal(
    { pathOnLS: dbPath([OWNER]) },
    { successProcess: then, onNoData: otherwise, errorProcess: otherwise },
  );

/** When a shopper continues as a guest, deletes the data of a member whose session has expired. */
export const claimForGuest = ifMemberWaits(emptyPhone);

/**
 * After signing in, a member keeps the cart and the searches on this phone if they are her own,
 * from an expired session, or a guest's. Those of another member are deleted.
 */
export const claimPhone = getDataLocal(
  { pathOnLS: dbPath([OWNER]) },
  {
    successProcess: [when(result(), '!=', userId, [...emptyPhone, ownPhone])],
    onNoData: [ownPhone],
  },
);
