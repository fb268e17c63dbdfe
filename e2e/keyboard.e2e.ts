import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { newOrders, openHome, openShopFor, see, until, zoneAt } from './shopper';

const shop = openShopFor('all');

/** A time zone in which it is noon now, so that the branches are open. */
const atNoon = { timezoneId: zoneAt(12) };

interface Node {
  nodeId: string;
  childIds?: string[];
  ignored: boolean;
  role?: { value: string };
  name?: { value: string };
  properties?: { name: string; value: { value?: unknown } }[];
}

const isText = (role = '') => ['StaticText', 'InlineTextBox'].includes(role);

/** Returns an element's role, name and state, as Chromium tells them to screen readers. */
function nameOf({ ignored, role, name, properties = [] }: Node) {
  if (ignored || isText(role?.value) || !name?.value) return [];
  const isChosen = properties.some((one) => one.name === 'pressed' && one.value.value === 'true');
  return [`${role?.value} ${name.value}${isChosen ? ', chosen' : ''}`];
}

/** Returns functions that use a page by keyboard and screen reader only. */
async function listen(page: Page) {
  const browser = await page.context().newCDPSession(page);
  const focused = async () => {
    const expression = 'document.activeElement';
    const { objectId } = (await browser.send('Runtime.evaluate', { expression })).result;
    const only = { objectId, fetchRelatives: false };
    const { nodes } = await browser.send('Accessibility.getPartialAXTree', only);
    return (nodes[0] as Node).name?.value;
  };
  const reach = async (name: string) => {
    for (let steps = 0; (await focused()) !== name; steps += 1) {
      assert.ok(steps < 60, `No way leads to "${name}"`);
      await page.keyboard.press('Tab');
    }
  };
  return {
    async isAt(name: string) {
      for (let waited = 0; (await focused()) !== name; waited += 100) {
        if (waited > 10_000) assert.equal(await focused(), name);
        await page.waitForTimeout(100);
      }
    },
    reach,
    async press(name: string) {
      await reach(name);
      await page.keyboard.press('Enter');
    },
    /** Returns everything that a screen reader can read, from top to bottom. */
    async readOut() {
      const { nodes } = (await browser.send('Accessibility.getFullAXTree')) as { nodes: Node[] };
      const byId = new Map(nodes.map((node) => [node.nodeId, node]));
      const read = (node: Node): string[] => [
        ...nameOf(node),
        ...(node.childIds ?? []).flatMap((id) => read(byId.get(id)!)),
      ];
      return read(nodes[0]!).slice(1); // leaves out the app's own name
    },
  };
}

test('keyboard and screen readers cannot reach the page beneath the menu or a dialog', async () => {
  const page = await openHome(shop, 'ana', atNoon);
  const { isAt, reach, press, readOut } = await listen(page);
  assert.ok((await readOut()).includes('heading Para tu mascota'));
  await press('Menú');
  await isAt('Menú principal');
  const entries = [
    ...['Cerrar el menú', 'Inicio', 'Categorías', 'Escanear código', 'Sucursales', 'Favoritos'],
    ...['Mis pedidos', 'Mi cuenta', 'Escríbenos'],
  ];
  assert.deepEqual(await readOut(), [
    'dialog Menú principal',
    ...entries.map((entry) => `button ${entry}`),
  ]);
  await page.keyboard.press('Escape');
  await isAt('Menú');
  await press('Menú');
  await press('Sucursales');
  await isAt('Sucursales');

  await see(page, 'Velmora Norte');
  const branches = await readOut();
  assert.ok(branches.includes('button Velmora Centro Avenida Centro 1 Abierto, chosen'));
  await press('Velmora Norte Avenida Norte 1 Abierto');
  await see(page, 'Si');
  const title = '¿Deseas cambiar de sucursal?';
  const hint =
    'Al cambiar la sucursal se vaciarán todos los productos que tengas agregados al carrito';
  assert.deepEqual(await readOut(), [
    `dialog ${title}. ${hint}`,
    `heading ${title}`,
    'button No',
    'button Si',
  ]);
  await press('No');
  await isAt('Velmora Norte Avenida Norte 1 Abierto');
  assert.deepEqual(await readOut(), branches);

  await reach('Velmora Lago Paseo Lago 1 Cerrado');
  await page.keyboard.press('Tab');
  await press('Información');
  await see(page, 'Este negocio está cerrado');
  await page.keyboard.press('Escape');
  await isAt('Información');
});

const MILK = '$25.00 LECHE ENTERA 1 L A';

test('an order can be placed by keyboard alone, and going back restores the focus', async () => {
  const page = await openHome(shop, 'ana', atNoon);
  const { isAt, press, readOut } = await listen(page);
  const key = (name: string) => page.keyboard.press(name);
  await press(MILK);
  await isAt('Producto');
  await press('Volver');
  await isAt(MILK);
  await key('Enter');
  await press('Agregar');
  await see(page, 'Agregado al carrito');
  await isAt(MILK);
  await press('Carrito 1');
  await isAt('Mi carrito');

  await press('Vaciar');
  await isAt('¿Deseas vaciar tu carrito de compras?');
  await key('Escape');
  await isAt('Vaciar');

  await press('Continuar');
  await isAt('Tu pedido');
  await press('Subtotal $25.00 Envío $55.00 Total $80.00');
  await isAt('Resumen');
  await key('Escape');
  await isAt('Subtotal $25.00 Envío $55.00 Total $80.00');
  await press('Terminal');
  await see(page, 'terminal');
  await isAt('Terminal');
  const ways = (await readOut()).filter((line) => /^button (Efectivo|Terminal)/.test(line));
  assert.deepEqual(ways, ['button Efectivo', 'button Terminal, chosen']);
  await press('Volver');
  await isAt('Continuar');
  await key('Enter');
  await isAt('Tu pedido');
  await press('Continuar');
  await isAt('Confirma tu pedido');
  await press('Volver');
  await isAt('Continuar');
  await key('Enter');
  await isAt('Confirma tu pedido');
  const orders = await newOrders(shop, async () => {
    await press('Confirmar');
    await isAt('Mis pedidos');
  });
  assert.equal(orders.length, 1);
});

test('keys scroll a page before and after it was tapped', async () => {
  const page = await openHome(shop, 'ana');
  const heading = page.getByText('Ofertas de la semana').last();
  const height = async () => (await heading.boundingBox())!.y;
  const scrollsBy = async (key: string) => {
    const before = await height();
    await until(async () => {
      await page.keyboard.press(key); // repeated, because the page ignores keys while it opens
      return (await height()) < before;
    });
  };
  const top = await height();
  await scrollsBy('PageDown');
  await page.keyboard.press('Home');
  await until(async () => (await height()) === top);
  await heading.click();
  await scrollsBy('Space');
  await page.context().close();
});

test('a member can sign in by keyboard, and the icon that shows the password has a label', async () => {
  const page = await shop.phone();
  const { isAt, press, reach } = await listen(page);
  await press('Iniciar sesión');
  await isAt('Hola de nuevo');
  await reach('Correo');
  await page.keyboard.type('ana@velmora.test');
  await page.keyboard.press('Enter');
  await isAt('Contraseña');
  await page.keyboard.type('velmora1');
  await press('Mostrar la contraseña');
  await isAt('Ocultar la contraseña');
  await press('Iniciar sesión');
  await isAt('Inicio');
});
