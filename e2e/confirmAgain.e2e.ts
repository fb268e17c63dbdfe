import assert from 'node:assert/strict';
import { test } from 'node:test';

import { controls } from '../src/definition/controlIds';

import { openPhone } from './phoneConnection';
import {
  addMilk,
  dataPath,
  leave,
  localData,
  openShopFor,
  see,
  showsIn,
  signIn,
  tap,
  toConfirmation,
  until,
  watchOrders,
} from './shopper';

const shop = openShopFor('all');

const openConfirmation = async () => {
  const phone = await openPhone(shop);
  const { page } = phone;
  await signIn(page, 'ana');
  await addMilk(page);
  await toConfirmation(page, '$80.00');
  return phone;
};

for (const quality of ['none', 'silent'] as const) {
  test(`an order that fails on a "${quality}" connection is only placed when it is confirmed again`, async () => {
    const added = watchOrders(shop);
    const { page, change } = await openConfirmation();
    await change(quality);
    const confirmInVain = async () => {
      await tap(page, 'Confirmar');
      await see(page, 'No hay conexión a internet', 'Inténtelo nuevamente');
      await tap(page, 'Ok');
    };
    await confirmInVain();
    await confirmInVain();
    await change('good');
    await page.waitForTimeout(1000); // a pending request would arrive in this time
    assert.deepEqual(added(), []);

    await tap(page, 'Confirmar');
    await see(page, 'Mis pedidos');
    assert.equal(added().length, 1);
  });
}

test('an order retried in a new tab is placed once, even if the first attempt arrives later', async () => {
  const added = watchOrders(shop);
  const { page, change, letArrive } = await openConfirmation();
  await change({ stuckAt: '/Pedidos/' });
  await tap(page, 'Confirmar');
  await see(page, 'No hay conexión a internet');

  const other = await page.context().newPage();
  await other.goto(shop.cloud.url);
  await toConfirmation(other, '$80.00');
  await tap(other, 'Confirmar');
  await see(other, 'Mis pedidos');
  letArrive();
  await page.waitForTimeout(1000); // time for the cloud to handle the late order
  assert.equal(added().length, 1);
  await page.context().close();
});

/** Confirms an order that reaches the store only after the shopper has seen an error. */
async function confirmWithLateArrival(
  { page, change, letArrive }: Awaited<ReturnType<typeof openConfirmation>>,
  added: ReturnType<typeof watchOrders>,
) {
  await change({ stuckAt: '/Pedidos/' });
  await tap(page, 'Confirmar');
  await see(page, 'No hay conexión a internet');
  await tap(page, 'Ok');
  letArrive();
  await until(() => added().length === 1);
}

test('changes that the shopper makes between two attempts reach the store', async () => {
  const added = watchOrders(shop);
  const phone = await openConfirmation();
  const { page } = phone;
  const notes = () => page.getByPlaceholder('Ej. tocar el timbre').last();
  await notes().fill('Tocar el timbre');
  await confirmWithLateArrival(phone, added);
  assert.equal(added()[0]?.[1].Notas, 'Tocar el timbre');

  await notes().fill('');
  for (const title of ['Confirma tu pedido', 'Tu pedido']) {
    await page.goBack();
    await leave(page, title);
  }
  await tap(page, 'LECHE ENTERA 1 L A');
  await page.getByPlaceholder('Agrega un comentario').last().fill('La más fresca');
  await tap(page, 'Actualizar');
  await see(page, 'Agregado al carrito');
  await leave(page, 'Actualizar');
  await tap(page, 'Continuar');
  await see(page, 'Tu pedido');
  await tap(page, 'Continuar');
  await see(page, 'Confirma tu pedido');
  await showsIn(page, controls.confirmation.secondTotal, '$80.00');
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos', 'Recibimos tu pedido');
  const [[, order] = [], ...others] = added();
  const [line] = Object.values(order?.Productos as Record<string, { Comentarios?: string }>);
  assert.deepEqual([order?.Notas, line?.Comentarios, others], ['', 'La más fresca', []]);
  await page.context().close();
});

test('a retry does not change an order that the store already prepares, and says so', async () => {
  const added = watchOrders(shop);
  const phone = await openConfirmation();
  const { page } = phone;
  await confirmWithLateArrival(phone, added);
  const [[id] = ['']] = added();
  shop.cloud.database.set(dataPath(`Pedidos/${id}/Status`), 'En proceso');

  await page.getByPlaceholder('Ej. tocar el timbre').last().fill('Tocar el timbre');
  await tap(page, 'Confirmar');
  await see(page, 'Tu pedido ya no se puede cambiar', 'Mis pedidos');
  await tap(page, 'Ok');
  assert.deepEqual([added().length, added()[0]?.[1].Notas], [1, undefined]);
  await until(async () => !(await localData(page)).CARRITO);
  await page.context().close();
});

test('an order is placed at once after the phone was asleep on the confirmation page', async () => {
  const added = watchOrders(shop);
  const { page, sleep } = await openConfirmation();
  await sleep();
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos');
  assert.equal(added().length, 1);
});

test('an order whose response was lost is recognised as placed', async () => {
  const added = watchOrders(shop);
  const { page } = await openConfirmation();
  shop.cloud.faults.add({ path: dataPath('Pedidos'), answer: 'silence', times: 1 });
  await tap(page, 'Confirmar');
  await see(page, 'Mis pedidos', 'Recibimos tu pedido');
  assert.equal(added().length, 1);
});
