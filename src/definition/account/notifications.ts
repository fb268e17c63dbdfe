import { dbPath, put } from '../author';
import {
  checkMessagePermission,
  getDataLocal,
  isLoggedIn,
  pushNotificationRequestPermission,
  setDataLocal,
} from '../kinds';

const ASKED = 'permiso de avisos pedido';

/** Right after an order shoppers see what the messages are for. Whoever refuses is left alone. */
export const askForNotifications = getDataLocal(
  { pathOnLS: dbPath([ASKED]) },
  {
    onNoData: [setDataLocal({ updates: put(ASKED, 'si') }), pushNotificationRequestPermission()],
  },
);

const register = [pushNotificationRequestPermission()];

/** Messages find the phone of whoever uses it now. A phone that allows them is not asked again. */
export const registerPhone = isLoggedIn(
  {},
  { isLoggedIn: [checkMessagePermission({}, { ae: register, af: register })] },
);
