import assert from 'node:assert/strict';
import { test } from 'node:test';

import { customDataPath, memberPath, openShopFor, see, signIn, tap, until } from './shopper';
import { fillSignUp, memberOf, membersOf, type, typeCode } from './signUp';

const shop = openShopFor('all');

const setData = (member: string, data: object) =>
  shop.cloud.database.set(customDataPath(member), data as never);

test('a sign-up whose last write failed continues where it stopped', async () => {
  const page = await shop.phone();
  await fillSignUp(page, 'lola@correo.mx');
  shop.cloud.faults.add({ path: memberPath(''), times: 1 });
  await typeCode(page, '123456');
  await see(page, 'Inténtelo nuevamente');
  await page.reload();
  await see(page, '¿Dónde te entregamos?');
  await page.context().close();
});

test('a repeated sign-up uses the corrected e-mail address and changes no other account', async () => {
  const page = await shop.phone();
  const ana = () => memberOf(shop, 'ana@velmora.test');
  const before = ana();
  // signing in works, but the cloud functions that the app calls next fail
  const fails = async (steps: Promise<unknown>) => {
    shop.cloud.faults.add({ service: 'functions', answer: 500 });
    await steps;
    await see(page, 'Inténtelo nuevamente');
    shop.cloud.faults.end();
    await tap(page, 'Ok');
  };

  await fails(signIn(page, 'ana'));
  await fillSignUp(page, 'olga@corre.mx');
  await fails(typeCode(page, '123456'));
  await page.goBack();
  await type(page, 'Correo', 'olga@correo.mx');
  await tap(page, 'Continuar');
  await typeCode(page, '123456');
  await see(page, '¿Dónde te entregamos?');
  const { name, phone } = memberOf(shop, 'olga@correo.mx') ?? {};
  assert.deepEqual([name, phone], ['Eva Mora Ruiz', '+52 5512345678']);
  assert.deepEqual(ana(), before);
  await page.context().close();
});

test('an account is only created after its phone number has been verified', async () => {
  const page = await shop.phone();
  shop.cloud.faults.add({ service: 'twilio', answer: 500, times: 1 });
  await fillSignUp(page, 'eva@correo.mx');
  await see(page, 'Ocurrió un problema al enviar el código de verificación');
  await tap(page, 'Ok');
  await tap(page, 'Continuar');

  await typeCode(page, '000000');
  await see(page, 'Código invalido');
  assert.equal(memberOf(shop, 'eva@correo.mx'), undefined);
  await tap(page, 'Ok');
  await typeCode(page, '123456');
  await see(page, '¿Dónde te entregamos?');

  assert.deepEqual(memberOf(shop, 'eva@correo.mx'), {
    name: 'Eva Mora Ruiz',
    phone: '+52 5512345678',
    email: 'eva@correo.mx',
    customData: { verificoTelefono: 'ok', sucursal: 'not' },
  });
  const { origins } = await page.context().storageState();
  assert.doesNotMatch(JSON.stringify([origins, shop.cloud.log.entries]), /secreta88/);
});

test('after five wrong codes the right one is refused, too, until a new one can be requested', async () => {
  const page = await shop.phone();
  const fromContacts = '+52 \u202d+52\u00a055\u00a09876\u00a05432\u202c';
  await fillSignUp(page, 'iris@correo.mx', fromContacts);
  for (let tried = 0; tried < 5; tried++) {
    await typeCode(page, '000000');
    await see(page, 'Código invalido');
    await tap(page, 'Ok');
  }
  await typeCode(page, '123456');
  await see(page, 'Demasiados intentos', 'Espera 10 minutos y pide otro código.');
  await tap(page, 'Ok');
  await tap(page, 'Enviar de nuevo');
  await see(page, 'Demasiados intentos');
  await page.context().close();
});

test('an e-mail address can only be used for one account', async () => {
  const page = await shop.phone();
  const before = membersOf(shop);
  await fillSignUp(page, 'ana@velmora.test');
  await typeCode(page, '123456');
  await see(page, 'Usuario previamente registrado');
  assert.deepEqual(membersOf(shop), before);
});

const proven = { verificoTelefono: 'ok' };
const landings: [string, object, string][] = [
  ['a deleted account', { ...proven, suspendido: 1 }, 'Tu cuenta está cerrada'],
  ['an unverified phone number', { suspendido: 0 }, 'Tu teléfono'],
  ['no branch', { ...proven, sucursal: 'not' }, '¿Dónde te entregamos?'],
  [
    'a branch',
    { ...proven, sucursal: '7125', 'sucursal nombre': 'Velmora Norte' },
    'Velmora Norte',
  ],
];
for (const [name, data, place] of landings)
  test(`a member with ${name} lands on "${place}"`, async () => {
    setData('nuevo', data);
    const page = await shop.phone();
    await signIn(page, 'nuevo');
    await see(page, place);
    await page.reload();
    await see(page, name === 'a deleted account' ? 'Crear cuenta' : place);
    await page.context().close();
  });

/** On iOS, members who use Google verify their phone number on a separate page. */
for (const platformOS of ['android', 'ios'])
  test(`a member who signs up with Google on ${platformOS} must verify a phone number, too`, async () => {
    const page = await shop.phone({ settings: { platformOS } });
    const email = `gina@${platformOS}.mx`;
    await tap(page, 'Iniciar sesión');
    const choose = async () => {
      const opened = page.waitForEvent('popup');
      await tap(page, 'Continuar con Google');
      return opened;
    };
    await (await choose()).close();
    const accounts = await choose();
    const ofProvider = platformOS === 'ios' ? '' : 'Gina 2';
    await accounts.getByPlaceholder('Nombre').fill(ofProvider);
    await accounts.getByPlaceholder('Correo').fill(email);
    // ignores errors of the click, because the window may close before Playwright has finished it
    const chosen = accounts.waitForEvent('close');
    await accounts
      .getByText('Continuar')
      .click()
      .catch(() => undefined);
    await chosen;

    await type(page, 'Teléfono', '5587654321');
    await tap(page, 'Enviar código');
    await see(page, 'Nombre completo invalido');
    await tap(page, 'Ok');
    assert.equal(await page.getByPlaceholder('Nombre completo').inputValue(), ofProvider);
    await type(page, 'Nombre completo', 'Gina Google');
    await tap(page, 'Enviar código');
    await tap(page, 'Enviar de nuevo');
    await see(page, 'Código de verificación enviado con éxito');
    await typeCode(page, '123456');
    await see(page, '¿Dónde te entregamos?');

    const told = () =>
      shop.cloud.log.entries.filter(({ path }) => String(path).endsWith('/saveMemberData')).length;
    const before = told();
    await page.reload();
    await until(() => told() > before);
    const { name, phone, customData } = memberOf(shop, email)!;
    assert.deepEqual([name, phone], ['Gina Google', '+52 5587654321']);
    assert.equal(customData.verificoTelefono, 'ok');
    assert.equal(customData.loginGoogle, platformOS === 'ios' ? 'Apple' : undefined);
  });
