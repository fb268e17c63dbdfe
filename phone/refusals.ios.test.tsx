import { appleAuth } from '@invertase/react-native-apple-authentication';
import { GoogleSignin } from '@react-native-google-signin/google-signin';
import { screen, waitFor } from '@testing-library/react-native';

import { loadApp, press, see } from './app';

/** An error as iOS reports it. */
const refusal = (code: string, reason = 'The operation couldn’t be completed.') =>
  Object.assign(new Error(`${reason} (error ${code}.)`), {
    code,
    nativeStackIOS: ['0   SuperVelmora   0x0000000104a3c1d8 RCTJSErrorFromCodeMessageAndNSError'],
  });

test('a shopper who refuses sign-in and location can still enter the shop as a guest', async () => {
  const app = await loadApp();
  app.open();
  await press('Iniciar sesión');
  jest
    .mocked(GoogleSignin.signIn)
    .mockResolvedValueOnce({ type: 'cancelled', data: null } as never);
  await press('Continuar con Google');
  jest.mocked(appleAuth.performRequest).mockRejectedValueOnce(refusal('1001'));
  await press('Continuar con Apple');
  jest.mocked(appleAuth.performRequest).mockRejectedValueOnce(refusal('1000', 'No internet.'));
  await press('Continuar con Apple');
  await app.alerted('Error Revisa tu conexión a internet');
  expect(app.alerts()).toHaveLength(1); // cancelling with Google or Apple shows no error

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
  await press('1'); // the badge of the cart icon
  await press('Continuar como invitado');
  await waitFor(() => expect(screen.queryByText('Continuar como invitado')).toBeNull(), {
    timeout: 15_000,
  });
  await see('1');
});
