import { fireEvent, screen } from '@testing-library/react-native';

import { loadApp, press, see, signIn, type } from './app';

test('a shopper signs in, finds her place on the map, fills the cart and places an order', async () => {
  const app = await loadApp();
  app.open();
  await signIn('ana');
  await press('Calle Casa 10');
  await press('Agregar dirección');
  await press('Elegir en el mapa');
  await see('Ubica tu dirección');
  await see('Mueve el mapa hasta tu puerta');
  const rest = { latitude: 21.007, longitude: -101.01, latitudeDelta: 0.01, longitudeDelta: 0.01 };
  fireEvent(screen.UNSAFE_getByType('MapView' as never), 'regionChangeComplete', rest);
  await press('Seleccionar ubicación');
  await type('Calle y número', 'Calle Nueva 3');
  await press('Guardar dirección');
  await see('Calle Nueva 3');
  await press('LECHE ENTERA 1 L A');
  await press('Agregar');
  await see('Agregado al carrito');
  await press('1'); // the badge of the cart icon
  await press('Continuar');
  await see('Tu pedido');
  await see('$80.00');
  await press('Continuar');
  await type('Ej. $500', '500');
  await press('Confirmar');
  await see('Mis pedidos');

  const orders = Object.entries(await app.read('Pedidos')).filter(([id]) => !/^demo/.test(id));
  expect(orders).toEqual([
    [expect.any(String), expect.objectContaining({ 'Cliente id': 'ana', Total: 80 })],
  ]);
});
