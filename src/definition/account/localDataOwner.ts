import { deleteAllDataLocal, getDataLocal, setDataLocal } from '../builtInFunctions';
import { holdRemembered, restoreRemembered } from '../checkout/remembered';
import { dbPath, put, result, userId, type Steps } from '../dsl';
import { when } from '../steps';

const OWNER = 'socio';

export const clearLocalData: Steps = [
  ...holdRemembered,
  deleteAllDataLocal(),
  ...restoreRemembered,
];

/** Notes that the cart and the searches on this phone belong to the signed-in member. */
export const setLocalDataOwner = setDataLocal({ updates: put(OWNER, userId) });

/** For guests: runs `then` if the phone has data of a member whose session has expired. */
export const ifExpiredSession = (then: Steps, otherwise: Steps = []) =>
  getDataLocal(
    { pathOnLS: dbPath([OWNER]) },
    { successProcess: then, onNoData: otherwise, errorProcess: otherwise },
  );

/** When a shopper continues as a guest, deletes the data of a member whose session has expired. */
export const claimLocalDataForGuest = ifExpiredSession(clearLocalData);

/**
 * Runs after a member has signed in. Deletes the cart and the searches on this phone if they belong
 * to another member. Keeps them if they are from a guest, or from the member's own expired session.
 */
export const claimLocalData = getDataLocal(
  { pathOnLS: dbPath([OWNER]) },
  {
    successProcess: [when(result(), '!=', userId, [...clearLocalData, setLocalDataOwner])],
    onNoData: [setLocalDataOwner],
  },
);
