import assert from 'node:assert/strict';
import { test } from 'node:test';

import { controls } from '../src/definition/controlIds';
import type { Process } from '../src/definition/dsl';
import { pages } from '../src/definition/pageIds';
import { processes } from '../src/definition/processes';
import { buildSettings } from '../src/shell/buildSettings';

import { controlOf, openHome, openShopFor, until } from './shopper';

const { appId, projectId } = buildSettings;

const shop = openShopFor('all');

const product = { CODIGO: '750000000104', DESCRIPCION: 'CAFE', UNIDAD: 'PZ', PRECIO_7120: 1 };
/**
 * Valid values for some inputs of the processes, as an attacker could send them in a push message.
 * All other inputs get "x".
 */
const VALUES: Record<string, unknown> = {
  BannerID: 'LACTEOS',
  Codigo: product.CODIGO,
  Contenedor: pages.home,
  Control: pages.home,
  Data: product,
  Sec_list: pages.home,
  Tipo: 'CATEGORIA',
  isHidden: true,
  objectID: product.CODIGO,
  'orden id': 'demo-entrega',
  productos: product,
};

test('the shopper gets back to the home page after any process that a push message can start', async () => {
  const page = await openHome(shop, 'ana');
  const { devices } = shop.cloud;
  await until(() => devices.tokensOf(appId, 'ana').length > 0);
  const [phone = ''] = devices.tokensOf(appId, 'ana');
  const send = ({ id }: Process, appProcessParams: object) =>
    devices.send(phone, {
      appId,
      projectId,
      isOpenRemote: true,
      appProcessId: id,
      appProcessParams,
    });

  const answerAlert = page.getByText(/^(ok|aceptar)$/i).last();
  const isAtHome = () =>
    controlOf(page, controls.home.cart).evaluate((cart) => {
      const { x, y, width, height } = cart.getBoundingClientRect();
      return cart.contains(document.elementFromPoint(x + width / 2, y + height / 2));
    });
  /** Closes alerts and goes back, as a shopper would, until the home page's cart button shows. */
  const goHome = async (name: string) => {
    for (let turn = 0; !(await isAtHome()); turn++) {
      assert.ok(turn < 20, `No way home after "${name}"`);
      if (await answerAlert.isVisible()) await answerAlert.tap();
      else await page.goBack();
      await page.waitForTimeout(300); // a page takes this long to close
    }
  };

  const started = Object.values<Process>(processes).filter((one) => !one.cloud && !one.shopperOnly);
  for (const process of started) {
    const { name, inputs } = process;
    send(process, {});
    send(process, Object.fromEntries(inputs.map((input) => [input, VALUES[input] ?? 'x'])));
    const next = `Después de ${name}`;
    // messages wait until the loader has closed, so this text shows that the app is not stuck
    send(processes.alert, { Mensaje: next });
    // a read without a response would only close the loader after 15 seconds
    await page.getByText(next, { exact: true }).waitFor({ timeout: 14_000 });
    await goHome(name);
  }
});
