import { runFlow } from '../../../test/runFlow';
import { controls } from '../controlIds';
import { call, result } from '../dsl';
import { processes } from '../processes';
import { toast } from '../steps';

import { payInCash } from './chooseMethod';
import * as registration from './registration';
import { readCards, removeCard } from './savedCards';

test.each([
  [['', '', '', ''], 'Falta el nombre del titular'],
  [['Ana', '', '', '123'], 'Falta el número de tarjeta'],
  [['Ana', '4242', '', ''], 'Falta el vencimiento'],
  [['Ana', '4242', '1', ''], 'Falta el CVV'],
  [['Ana', '4242', '1', '123'], 'Vencimiento incorrecto'],
  [['Ana', '4242', '12/4', '123'], 'Vencimiento incorrecto'],
  [['Ana', '4242', '13/40', '123'], 'Vencimiento incorrecto'],
])('the form refuses a card of %j', async (typed, expected) => {
  const { name, number, expiry, cvv } = controls.cardRegistration;
  const form = [name, number, expiry, cvv].map((id, at) => [
    id,
    { tag: 'ionitem', value: typed[at] },
  ]);
  const { noticed, loader } = await runFlow(registration.sendCard, {
    member: { conektaID: 'cus_1' },
    controls: Object.fromEntries(form),
  });
  expect(noticed).toEqual([expect.stringContaining(`alert ${expected}`)]);
  expect(loader).toBe(false);
});

test('the tokenising page gets the card as typed, and no typed code runs', async () => {
  const { noticed } = await runFlow([
    call(
      processes.cardScript,
      {
        nombre_del_titular: 'A "B" \\ C"); steal("',
        numero_tarjeta: ' 4242 4242 4242 4242',
        Fecha_de_vencimiento: '07/40',
        CVV: '12\n3',
      },
      { onSucces: [toast(result())] },
    ),
  ]);
  const script = noticed[0]?.replace('toast ', '') ?? '';
  const calls: unknown[] = [];
  const steal = () => calls.push('stolen');
  new Function('card', 'steal', script)((...card: unknown[]) => calls.push(card), steal);
  const card = ['A "B" \\ C"); steal("', '4242424242424242', '07', '2040', '123'];
  expect(calls).toEqual([[...card, expect.stringMatching(/^key_\w{23}$/)]]);
});

test('if the cards cannot be read, the page shows an error instead of an empty list', async () => {
  const { empty, failed, list } = controls.cards;
  jest.spyOn(console, 'error').mockImplementation(); // silences an error: this test has no cloud
  const { controlOf } = await runFlow([readCards], {
    member: { conektaID: 'cus_1' },
    controls: { [empty]: { isHidden: false }, [failed]: { isHidden: true }, [list]: {} },
  });
  expect([empty, failed].map((id) => controlOf(id)?.isHidden)).toEqual([true, false]);
});

test.each([
  ['a payment method', payInCash([]), 'Error al actualizar método de pago'],
  ['a customer id', readCards, 'Error al verificar Conekta ID'],
])('a failed write of %s shows no internal names', async (_, steps, title) => {
  const { noticed } = await runFlow([steps], { member: {}, refused: ['brand', 'conektaID'] });
  expect(noticed).toEqual([`alert ${title}: Inténtelo nuevamente`]);
});

test('if two customers are created at the same time, the member keeps the first', async () => {
  let customers = 0;
  const { noticed } = await runFlow([readCards, readCards], {
    member: {},
    endings: { [processes.listCards.id]: ['onSucces', []] },
    services: { 'Crear Cliente': () => ['success', { id: `cus_${++customers}` }] },
  });
  expect(noticed).toEqual(['conektaID = cus_1']);
});

test.each([
  ['terminal', []],
  ['src_1', []],
  // another phone has deleted this card
  ['src_9', ['pago default = efectivo', 'toast Tu tarjeta ya no está guardada']],
])('the payment method %s stays unless its card was deleted', async (method, expected) => {
  const { noticed } = await runFlow([readCards], {
    member: { conektaID: 'cus_1', 'pago default': method },
    endings: { [processes.listCards.id]: ['onSucces', [{ id: 'src_1' }]] },
  });
  expect(noticed).toEqual(expected.map((line) => expect.stringContaining(line)));
});

test('a press on its bin deletes the card', async () => {
  const deleted = jest.fn(() => ['success'] as const);
  await runFlow(removeCard, {
    member: { conektaID: 'cus_1', 'pago default': 'efectivo' },
    item: { id: '0', data: { id: 'src_1' } },
    services: { 'Eliminar Tarjeta': deleted },
  });
  expect(deleted).toHaveBeenCalledTimes(1);
});

describe('the tokenising page', () => {
  const answer = (url: string, page: Record<string, unknown> = {}) =>
    runFlow(registration.readTokenFromAddress, {
      member: {},
      event: { url },
      page: { context_status: true, conektaID: 'cus_1', ...page },
      controls: { [controls.cardRegistration.tokenising]: {} },
      endings: {
        'Crear Tarjeta': ['success', { data: { brand: 'visa', id: 'src_1', last4: '1' } }],
      },
    });

  test.each([
    'http://shop/conekta',
    'http://shop/conekta#',
    'http://shop/other#tok_1',
    'http://shop/x/conekta#tok_1',
  ])('%s contains no token', async (url) => {
    const { noticed, page } = await answer(url);
    expect([noticed, page.context_status]).toEqual([[], true]);
  });

  test.each([
    'http://shop/conekta#tok_1',
    // web servers add a slash to the address of a folder
    'http://shop/conekta/#tok_1',
  ])('%s contains a token, which is used only once', async (url) => {
    jest.spyOn(console, 'error').mockImplementation(); // silences an error: this test has no cloud
    const { page } = await answer(url);
    expect(page.context_status).toBe(false);
    const again = await answer(url, { context_status: false });
    expect(again.noticed).toEqual([]);
  });
});
