import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import { controls } from '../src/definition/controlIds';

import {
  controlOf,
  dataPath,
  leave,
  openHome,
  openMenu,
  openShopFor,
  see,
  shown,
  tap,
  tapQuickly,
  until,
} from './shopper';

const shop = openShopFor('each');

const isStruck = (page: Page, text: string) =>
  shown(page, text).evaluate(
    (element) => getComputedStyle(element).textDecorationLine === 'line-through',
  );

const readsOf = (place: string) =>
  shop.cloud.log.entries.filter(
    ({ action, path }) => action === 'get' && String(path).includes(dataPath(place)),
  ).length;

test('the home page shows the products of the branch with their offers and bonuses', async () => {
  const page = await openHome(shop, 'ana');
  await see(page, 'Velmora Centro', 'Calle Casa 10', 'Oferta: $99.00', 'Bonificación: $5.00');
  assert.deepEqual(
    [await isStruck(page, '$120.00'), await isStruck(page, '$45.00')],
    [true, false],
  );
  await see(page, '$32.00');
  assert.equal(await page.getByText('REFRESCO COLA 2 L').count(), 0, 'sold out');

  // the bonus is credited to the club card and does not change the price
  await tap(page, 'ACEITE VEGETAL 900 ML');
  await see(page, 'Promoción en tu sucursal', 'por pieza');
  assert.equal(await controlOf(page, controls.product.linePrice).textContent(), '$45.00');
  await page.goBack();
  await see(page, 'Visto recientemente');
  assert.equal(await controlOf(page, controls.home.lastViewedPrice).textContent(), '$45.00');
  assert.equal(await isStruck(page, '$45.00'), false);

  await tap(page, 'Visto recientemente');
  await see(page, 'Agregar');
  assert.equal(readsOf('Seccion_uno/SEC1'), 1, 'the sections are cached');
});

/** Scrolls a list until the text shows. Search results load their next page on the way. */
async function scrollTo(page: Page, list: string, text: string) {
  for (let turn = 0; !(await page.getByText(text, { exact: true }).count()); turn += 1) {
    assert.ok(turn < 200, `${text} never shows`);
    await controlOf(page, list).evaluate((box) => {
      const boxes = [box, ...box.querySelectorAll('*')];
      boxes.forEach((one) => one.scrollBy(400, 400));
    });
    await page.waitForTimeout(50);
  }
}

test('a long section and a large category show all products that are in stock', async () => {
  shop.cloud.database.set(dataPath('Seccion_uno/SEC1'), null);
  const page = await openHome(shop, 'ana');
  // The section without products stops loading: its title replaces the grey placeholder. The title
  // is empty and never visible, so the test only waits until it exists.
  await page
    .locator(`[data-control-id$="${controls.homeSection1.title}"]`)
    .waitFor({ state: 'attached' });
  // the first twelve products of the section are sold out, so the page does not show them
  await see(page, 'QUESO OAXACA', 'JAMON DE PAVO');
  assert.equal(await page.getByText(/^(MANGO|DURAZNO|UVA)/).count(), 0);
  await scrollTo(page, controls.homeSection2.list, 'KIWI A GRANEL');

  await tap(page, 'FRUTAS Y VERDURAS');
  await scrollTo(page, controls.search.results, 'PIMIENTO CHAROLA 500 G');
  await see(page, '85 de 85 resultado(s)');
});

test('a mouse moves slides and rows, and a drag opens nothing', async () => {
  const page = await shop.phone({ isMobile: false, hasTouch: false });
  const xOf = async (text: string) => (await page.getByText(text).first().boundingBox())!.x;
  const drag = async (from: number, to: number, y: number) => {
    await page.mouse.move(from, y);
    await page.mouse.down();
    await page.mouse.move(to, y, { steps: 10 });
    await page.mouse.up();
  };
  await shown(page, 'Iniciar sesión').click();
  await page.getByPlaceholder('Correo').fill('ana@velmora.test');
  await page.getByPlaceholder('Contraseña').hover(); // waits until the page has stopped moving
  const nextSlide = (await xOf('Pedidos')) - 390;
  await drag(300, 60, 100);
  await until(async () => (await xOf('Pedidos')) === nextSlide);

  await page.getByPlaceholder('Contraseña').fill('velmora1');
  await shown(page, 'Iniciar sesión').click();
  await see(page, 'Para tu mascota');
  const category = page.getByText('LACTEOS').first();
  await category.hover();
  const { x: start, y } = (await category.boundingBox())!;
  // the category moves with the mouse, so the mouse button is also released on it: this must not
  // count as a click
  await drag(200, 100, y);
  await until(async () => (await xOf('LACTEOS')) === start - 100);
  await page.getByText('‹').click();
  await until(async () => (await xOf('LACTEOS')) === start);

  // presses the arrow until the last product shows, which the row renders only after some scrolling
  await page.getByText('QUESO OAXACA').first().hover();
  await until(async () => {
    await page.getByText('›').click();
    return (await page.getByText('SANDIA').count()) > 0 && (await xOf('SANDIA')) < 300;
  });

  await category.click(); // fails if the drag has opened a page above this one
  await page.getByText(/resultado\(s\)/).waitFor();
});

test('buttons, also in alerts, and address suggestions become paler under the mouse', async () => {
  const page = await shop.phone({ isMobile: false, hasTouch: false });
  const isPale = (text: string) =>
    shown(page, text).evaluate((node) => {
      let box: Element | null = node;
      while (box && getComputedStyle(box).filter === 'none') box = box.parentElement;
      return Boolean(box);
    });
  const hover = async (text: string) => {
    await shown(page, text).waitFor();
    assert.equal(await isPale(text), false, text);
    await shown(page, text).hover();
    assert.equal(await isPale(text), true, text);
  };
  await hover('Iniciar sesión');
  await shown(page, 'Iniciar sesión').click();
  await page.getByPlaceholder('Correo').fill('ana@velmora.test');
  await page.getByPlaceholder('Contraseña').fill('otra clave');
  await page.keyboard.press('Enter');
  await hover('Ok');
  await shown(page, 'Ok').click();
  await page.getByPlaceholder('Contraseña').fill('velmora1');
  await page.keyboard.press('Enter');
  await shown(page, 'Calle Casa 10').click();
  await shown(page, 'Agregar dirección').click();
  await page.getByPlaceholder('Busca tu calle o colonia').fill('Parque');
  await hover('Calle Parque 10');
});

test('a low window on a computer does not cut off the picture of a product', async () => {
  const page = await openHome(shop, 'ana', { viewport: { width: 1366, height: 650 } });
  await tap(page, 'LECHE ENTERA 1 L A');
  await until(async () => {
    const { width, height } = (await page.getByLabel('Ver la foto').boundingBox())!;
    return width < 1.3 * height;
  });
});

test('in landscape orientation the menu scrolls to its last entry', async () => {
  const page = await openHome(shop, 'ana', { viewport: { width: 844, height: 390 } });
  await openMenu(page);
  const entry = shown(page, 'Escríbenos');
  await entry.waitFor();
  const bottom = async () => {
    const { y = 0, height = 0 } = (await entry.boundingBox()) ?? {};
    return y + height;
  };
  assert.ok((await bottom()) > 390);
  await page.mouse.move(300, 200);
  await until(async () => {
    await page.mouse.wheel(0, 600); // scrolls the page instead if the menu is still sliding in
    return (await bottom()) < 390;
  });
});

test('a recently viewed product shows as sold out if a new address changes the branch', async () => {
  const page = await openHome(shop, 'ana');
  await tap(page, 'CAFE MOLIDO 400 G');
  await see(page, 'Agregar');
  await page.goBack();
  await see(page, 'Visto recientemente', '$99.00');

  await tap(page, 'Calle Casa 10');
  await tap(page, 'Lago');
  await see(page, 'Velmora Lago', 'SIN STOCK');
  assert.equal(await page.getByText('$99.00', { exact: true }).count(), 0);
  await tap(page, 'Visto recientemente');
  await see(page, 'Sin stock');
  assert.equal(await page.getByText('Agregar').count(), 0);
});

test('the categories page shows highlighted products and stores the keys of their thumbnails', async () => {
  shop.cloud.database.set(dataPath('Productos por categoria/HOGAR'), null);
  for (const place of ['Categorias Update', 'Productos por categoria'])
    shop.cloud.faults.add({ path: dataPath(place), reads: true });
  const page = await openHome(shop, 'ana');
  await openMenu(page);
  await tap(page, 'Categorías');
  await see(page, 'No pudimos cargar esto');
  shop.cloud.faults.end();
  await tap(page, 'Reintentar');
  await see(page, 'Para tu mascota', 'Bebidas', 'Lácteos', 'Para el desayuno');
  assert.equal(await page.getByText('Para el hogar').count(), 0);

  const keyOf = (place: string) =>
    shop.cloud.database.read(dataPath(`${place}/750000000101/imagekey`));
  await until(() => !!keyOf('Productos') && !!keyOf('Productos por categoria/LACTEOS/Productos'));
  await tap(page, 'REFRESCO COLA 2 L'); // sold out in this branch
  await see(page, 'Sin stock');
  await tap(page, 'QUESO OAXACA');
  await see(page, 'Agregar', '$75.00');
  await page.goBack();
});

test('a favourite shows at once, and removing the last one leaves an empty page', async () => {
  const page = await openHome(shop, 'ana');
  const name = 'LECHE DESLACTOSADA 1/2 L.';
  const stored = () =>
    Object.keys(shop.cloud.database.read(dataPath('Favoritos/ana/Productos')) ?? {}).length;
  const heart = controlOf(page, controls.product.favourite);

  await tap(page, name);
  await see(page, 'Agregar');
  const outlined = (await heart.textContent()) ?? '';
  shop.cloud.faults.add({ path: dataPath('Favoritos/ana'), times: 1 });
  await heart.tap();
  await see(page, 'Inténtelo nuevamente');
  assert.deepEqual([await heart.textContent(), stored()], [outlined, 0]);
  // makes reads fail: the heart must show the saved favourite without reading it again
  shop.cloud.faults.add({ path: dataPath('Favoritos/ana'), reads: true });
  await heart.tap();
  await heart.filter({ hasNotText: outlined }).tap({ trial: true }); // waits until loading is done
  assert.equal(stored(), 1);
  shop.cloud.faults.end();

  await page.goBack();
  await controlOf(page, controls.home.cart).waitFor();
  await openMenu(page);
  await tap(page, 'Favoritos');
  await tap(page, 'Leche Deslactosada 1/2 L.');
  await see(page, 'Agregar');
  await page.goBack();
  await controlOf(page, controls.favourites.remove).tap();
  await see(page, 'Aún no tienes favoritos');
  assert.equal(stored(), 0);
});

const pressTwice = {
  'a double tap': (page: Page) => tapQuickly(page, 'Favoritos', 2),
  async 'pressing Enter twice'(page: Page) {
    await page.getByRole('button', { name: 'Favoritos' }).last().press('Enter');
    await page.keyboard.press('Enter');
  },
};
for (const [how, press] of Object.entries(pressTwice))
  test(`${how} on a menu entry opens its page only once`, async () => {
    const page = await openHome(shop, 'ana');
    await openMenu(page);
    await press(page);
    await see(page, 'Aún no tienes favoritos');
    await page.getByLabel('Cerrar el menú').last().waitFor({ state: 'detached' });
    assert.equal(await page.getByText('Aún no tienes favoritos').count(), 1);
  });

test('a product page shows the manufacturer’s information, or that there is none', async () => {
  const page = await openHome(shop, 'ana');
  await tap(page, 'AGUACATE HASS');
  const loseRequest = () => page.route('**/extra-info/**', (route) => route.abort(), { times: 1 });
  await loseRequest();
  await tap(page, 'Información');
  await see(page, 'Inténtelo nuevamente');
  await tap(page, 'Información');
  await see(page, 'Sin información');
  await tap(page, 'Galería');
  await see(page, 'Este producto no cuenta con galería');
  await page.goBack();

  await tap(page, 'CAFE MOLIDO 400 G');
  await tap(page, 'Información');
  await page.frameLocator('iframe').getByText('product information').waitFor();
  const chooseIngredients = async () => {
    await tap(page, 'Información del producto');
    // waits until the list of sections is open: earlier taps reach the page beneath it
    await page.getByRole('dialog').locator(':focus').waitFor();
    await tap(page, 'Ingredientes');
  };
  await loseRequest();
  await chooseIngredients();
  await see(page, 'Inténtelo nuevamente');
  await chooseIngredients();
  await page.frameLocator('iframe').getByText('ingredients').waitFor();
  await page.goBack();
  const opened: (string | undefined)[] = [];
  page.on('request', (request) => {
    if (request.isNavigationRequest()) opened.push(request.url().split('/').at(-1));
  });
  await tap(page, 'Información');
  await page.frameLocator('iframe').getByText('product information').waitFor();
  assert.deepEqual(
    opened,
    ['product-information'],
    'the section of the last visit was loaded, too',
  );
});

test('pressing "back" twice quickly goes back two pages within the shop', async () => {
  const page = await openHome(shop, 'ana');
  await tap(page, 'CAFE MOLIDO 400 G');
  await tap(page, 'Información');
  await shown(page, 'Información del producto').tap({ trial: true }); // waits until loading is done
  await page.evaluate(() => {
    history.pushState = () => {
      throw new Error('On "back", browsers skip entries that were added without a tap');
    };
    history.go(-2); // the same as two quick presses
  });
  await leave(page, 'Agregar');
  await see(page, 'Para tu mascota');
});

test('"back" works in browsers that skip history entries on which nothing was tapped', async () => {
  const page = await openHome(shop, 'ana');
  await page.evaluate(() => {
    addEventListener('pointerdown', () => (document.title = String(history.length)), true);
  });
  await tap(page, 'CAFE MOLIDO 400 G');
  await tap(page, 'Información');
  await shown(page, 'Información del producto').tap({ trial: true }); // waits until loading is done
  await page.evaluate(() => history.go(Number(document.title) - history.length));
  await leave(page, 'Información del producto');
  await see(page, 'Agregar');
});

test('a manufacturer’s page has no access to the camera, the location and the app’s window', async () => {
  const page = await openHome(shop, 'ana', { permissions: ['camera', 'geolocation'] });
  const attack = `<p></p><script>
    const tell = (text) => document.querySelector('p').append(text + '. ');
    const ways = {
      camera: () => navigator.mediaDevices.getUserMedia({ video: true }),
      place: () => new Promise((yes, no) => navigator.geolocation.getCurrentPosition(yes, no)),
      app: () => parent.document.title,
      window: () => void (top.location = 'about:blank'),
    };
    for (const [name, way] of Object.entries(ways))
      new Promise((done) => done(way())).then(() => tell(name + ' taken'), () => tell(name + ' refused'));
  </script>`;
  await page.route('**/infocode/b2b/**', (route) =>
    route.fulfill({ contentType: 'text/html', body: attack }),
  );
  await tap(page, 'CAFE MOLIDO 400 G');
  await tap(page, 'Información');
  const told = page.frameLocator('iframe').locator('p');
  for (const way of ['camera', 'place', 'app', 'window'])
    await told.getByText(`${way} refused`).waitFor();
  await see(page, 'Información del producto');
});
