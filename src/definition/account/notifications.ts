import {
  checkMessagePermission,
  getDataLocal,
  isLoggedIn,
  pushNotificationRequestPermission,
  setDataLocal,
} from '../builtInFunctions';
import { dbPath, put } from '../dsl';

const ASKED = 'permiso de avisos pedido';

/** Asks only once for permission to show notifications: after an order, when their use is clear. */
export const askForNotifications = getDataLocal(
  { pathOnLS: dbPath([ASKED]) },
  {
    onNoData: [setDataLocal({ updates: put(ASKED, 'si') }), pushNotificationRequestPermission()],
  },
);

const register = [pushNotificationRequestPermission()];

/** Registers the phone for the member's push messages if notifications are already allowed. */
export const registerDevice = isLoggedIn(
  {},
  { isLoggedIn: [checkMessagePermission({}, { ae: register, af: register })] },
);
