import { appleAuth } from '@invertase/react-native-apple-authentication';
import { screen, waitFor } from '@testing-library/react-native';

import { loadApp, press, see } from './app';

/** As an iPhone tells it. */
const refusal = (code: string) =>
  Object.assign(new Error(`The operation couldn’t be completed. (error ${code}.)`), {
    code,
    nativeStackIOS: ['0   SuperVelmora   0x0000000104a3c1d8 RCTJSErrorFromCodeMessageAndNSError'],
  });

test('who refuses a sign-in and the position still finds a way into the shop', async () => {
  const app = await loadApp();
  app.open();
  await press('Iniciar sesión');
  jest.mocked(appleAuth.performRequest).mockRejectedValueOnce(refusal('1001'));
  await press('Continuar con Apple');
  jest.mocked(appleAuth.performRequest).mockRejectedValueOnce(refusal('1000'));
  await press('Continuar con Apple');
  await app.alerted('Error Inténtelo nuevamente');
  expect(app.alerts()).toHaveLength(1); // closing the sheet was no failure

  await press('Continuar como invitado');
  await press('Usar mi ubicación');
  await see('¿A dónde llevamos tu pedido?');
  await press('Elegir sucursal');
  await press('Velmora Centro');
  await press('Si');

  // a guest who is asked to sign in keeps branch and cart
  await press('LECHE ENTERA 1 L A');
  await press('Agregar');
  await see('Agregado al carrito');
  await press('1'); // beside the cart
  await press('Continuar como invitado');
  await waitFor(() => expect(screen.queryByText('Continuar como invitado')).toBeNull(), {
    timeout: 15_000,
  });
  await see('1');
});
