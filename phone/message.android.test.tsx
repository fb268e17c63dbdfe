import { setBackgroundMessageHandler } from '@react-native-firebase/messaging';
import { AppState } from 'react-native';

import { processes } from '@/definition/processes';

import { loadApp, see } from './app';

test('a push message received while the app is closed is handled once the shopper opens the app', async () => {
  const app = await loadApp();
  const [, receive] = jest.mocked(setBackgroundMessageHandler).mock.calls[0]!;
  const appProcessParams = { Title: 'Tu pedido', Mensaje: 'Va en camino' };
  const notice = { appProcessId: processes.alert.id, appProcessParams };
  await receive({ data: { notificationParams: JSON.stringify(notice) } } as never);
  app.open();
  await see('Iniciar sesión');
  for (const [event, listener] of jest.mocked(AppState.addEventListener).mock.calls) {
    if (event === 'change') listener('active');
  }
  await app.alerted('Tu pedido Va en camino');
});
