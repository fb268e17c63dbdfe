import { loadApp, press, see, signIn, type } from './app';

test('a shopper signs in, fills the cart and places an order', async () => {
  const app = await loadApp();
  app.open();
  await signIn('ana');
  await press('LECHE ENTERA 1 L A');
  await press('Agregar');
  await see('Agregado al carrito');
  await press('1'); // beside the cart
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
