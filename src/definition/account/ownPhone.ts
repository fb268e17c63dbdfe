import { dbPath, put, result, userId, type Steps } from '../author';
import { holdRemembered, restoreRemembered } from '../checkout/remembered';
import { deleteAllDataLocal, getDataLocal, setDataLocal } from '../kinds';
import { when } from '../steps';

const OWNER = 'socio';

export const emptyPhone: Steps = [...holdRemembered, deleteAllDataLocal(), ...restoreRemembered];

/** Cart and searches belong to whoever is signed in. */
export const ownPhone = setDataLocal({ updates: put(OWNER, userId) });

/** Whether cart and searches of a member whose session ended by itself lie here. */
export const ifMemberWaits = (then: Steps, otherwise: Steps = []) =>
  getDataLocal(
    { pathOnLS: dbPath([OWNER]) },
    { successProcess: then, onNoData: otherwise, errorProcess: otherwise },
  );

/** Whoever goes on as a guest finds nothing of her. */
export const claimForGuest = ifMemberWaits(emptyPhone);

/**
 * A session that ended by itself leaves them on the phone: there they wait for their member, and
 * make way for another one. What a guest has put into the cart goes with whoever signs in.
 */
export const claimPhone = getDataLocal(
  { pathOnLS: dbPath([OWNER]) },
  {
    successProcess: [when(result(), '!=', userId, [...emptyPhone, ownPhone])],
    onNoData: [ownPhone],
  },
);
