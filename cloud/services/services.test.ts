/** @jest-environment node */
import { testCloud } from '../../test/cloudClient';

const ONLY_SOLD = 'EXISTENCIA_7120>0 AND PRECIO_7120>0';

async function ask(address: string, options: { method?: string; body?: object } = {}) {
  const { method = options.body ? 'POST' : 'GET', body } = options;
  const headers = { 'Content-Type': 'application/json' };
  const response = await fetch(address, { method, headers, body: JSON.stringify(body) });
  return { status: response.status, data: (await response.json()) as any };
}

describe('search', () => {
  test.each<[string, Record<string, string>, string[]]>([
    ['a product is found by the beginnings of words', { query: 'Caf mol' }, ['104']],
    ['a product is not found by the middle of a word', { query: 'olido' }, []],
    ['accents do not matter', { query: 'café' }, ['104']],
    ['a filter can contain an escaped apostrophe', { filters: `CATEGORIA:'BEBE\\'S'` }, ['109']],
    [
      'a scanned code cannot add filters',
      { filters: `CODIGO:'x\\' OR CODIGO:\\'750000000104'` },
      [],
    ],
    [
      'AND binds more tightly than OR',
      { filters: 'CODIGO:750000000104 OR CATEGORIA:LACTEOS AND PRECIO_7120>100' },
      ['101', '104'],
    ],
    ['a text filter only works for facets', { filters: 'UNIDAD:KG' }, []],
    [
      'a quoted filter can contain spaces',
      { filters: 'CATEGORIA:"FRUTAS Y VERDURAS" AND PRECIO_PIEZA_7120>0' },
      ['102'],
    ],
    ['stock can be stored as text', { query: 'aguacate', filters: 'EXISTENCIA_7333>9' }, ['102']],
    ['the last page contains the rest', { query: 'leche', filters: ONLY_SOLD, page: '2' }, ['212']],
  ])('%s', async (_name, query, codes) => {
    const { url } = await testCloud();
    const { data } = await ask(`${url}/algolia/1/indexes/PRODUCTOS?${new URLSearchParams(query)}`);
    expect(data.hits.map(({ CODIGO }: { CODIGO: string }) => CODIGO.slice(-3))).toEqual(codes);
  });

  test.each([
    ['PRODUCTOS?filters=CODIGO', 400],
    ['PRODUCTS', 404],
    ['PRODUCTOS/1', 404],
  ])('%s fails with an error in the service’s format', async (path, status) => {
    const { url } = await testCloud();
    const message = expect.any(String);
    expect(await ask(`${url}/algolia/1/indexes/${path}`)).toEqual({
      status,
      data: { message, status },
    });
  });

  test('several objects are returned in the order of their requests', async () => {
    const { url } = await testCloud();
    const attributesToRetrieve = ['PRECIO_PIEZA_7120'];
    const requests = [
      { indexName: 'PRODUCTOS', objectID: '750000000999', attributesToRetrieve },
      { indexName: 'PRODUCTOS', objectID: '750000000102', attributesToRetrieve },
      { indexName: 'PRODUCTOS', objectID: '750000000102' },
    ];
    const { data } = await ask(`${url}/algolia/1/indexes/*/objects`, { body: { requests } });
    const price = { objectID: '750000000102', PRECIO_PIEZA_7120: 12 };
    expect(data.results).toEqual([
      null,
      price,
      expect.objectContaining({ ...price, UNIDAD: 'KG' }),
    ]);
  });

  test('the nearest branch comes first, with its distance by road', async () => {
    const { url } = await testCloud();
    const search = `${url}/algolia/1/indexes/TIENDAS?aroundLatLng=`;
    const { data } = await ask(`${search}21.0922,-100.9952&aroundRadius=1000000`);
    expect(data.hits[0]).toMatchObject({ division: '7125', distancia: 1.2 });
    expect((await ask(`${search}0,0&aroundRadius=1000000`)).data.hits).toEqual([]);
  });
});

describe('cards', () => {
  const pack = (card: object) => `tok_${Buffer.from(JSON.stringify(card)).toString('base64url')}`;

  async function customerWithCard(last4: string) {
    const base = `${(await testCloud()).url}/conekta-api`;
    const { data: customer } = await ask(`${base}/customers`, { body: { email: 'a@b.mx' } });
    const sources = `${base}/customers/${customer.id}/payment_sources`;
    const body = { type: 'card', token_id: pack({ brand: 'visa', last4, name: 'Ana' }) };
    const { data: card } = await ask(sources, { body });
    const order = (unit_price: number) =>
      ask(`${base}/orders`, {
        body: {
          line_items: [{ unit_price, quantity: 1 }],
          customer_info: { customer_id: customer.id },
        },
      });
    const charge = (id: string, amount: number) => {
      const payment_method = { type: 'card', payment_source_id: card.id };
      return ask(`${base}/orders/${id}/charges`, { body: { amount, payment_method } });
    };
    return { base, customer, card, sources, body, order, charge };
  }

  test('an order can be paid only once and only with its exact amount', async () => {
    const { order, charge } = await customerWithCard('4242');
    expect((await order(999)).status).toBe(422);
    const { id } = (await order(34500)).data;
    expect((await charge(id, 345)).status).toBe(422);
    expect((await charge(id, 34500)).data).toMatchObject({ status: 'paid', amount: 34500 });
    expect((await charge(id, 34500)).status).toBe(428);
  });

  const confirmed = { next_action: { type: 'redirect_to_url' } };
  test.each([
    ['0002', 402, { type: 'processing_error' }, 402, { payment_status: 'declined' }],
    ['0127', 200, { status: 'declined' }, 200, { payment_status: 'declined' }],
    // the bank wants the cardholder to confirm the payment
    ['3220', 200, { status: 'pending_payment' }, 428, confirmed],
  ])('a card ending in %s does not pay', async (last4, status, data, statusAgain, orderAfter) => {
    const { order, charge, base } = await customerWithCard(last4);
    const { id, payment_status } = (await order(34500)).data;
    expect(payment_status).toBeNull();
    expect(await charge(id, 34500)).toMatchObject({ status, data });
    expect((await charge(id, 34500)).status).toBe(statusAgain);
    expect((await ask(`${base}/orders/${id}`)).data).toMatchObject(orderAfter);
  });

  test('a customer includes at most five cards, a card list as many as requested', async () => {
    const { base, customer, sources } = await customerWithCard('1001');
    for (let last4 = 1002; last4 < 1007; last4++) {
      await ask(sources, { body: { token_id: pack({ brand: 'visa', last4: String(last4) }) } });
    }
    const { data: found } = await ask(`${base}/customers/${customer.id}`);
    expect(found.payment_sources).toMatchObject({ has_more: true, total: 6 });
    expect(found.payment_sources.data).toHaveLength(5);
    const { data: page } = await ask(`${sources}?limit=4`);
    expect([page.has_more, page.data.length]).toEqual([true, 4]);
    const { data: all } = await ask(sources);
    expect([all.has_more, all.data.length]).toEqual([false, 6]);
  });

  test('a customer id such as "__proto__" is refused', async () => {
    const address = `${(await testCloud()).url}/conekta-api/customers/__proto__`;
    expect(await ask(address, { method: 'PUT', body: { name: 'X' } })).toMatchObject({
      status: 404,
    });
    expect({}).not.toHaveProperty('name');
  });

  test('a card token works only once, and a deleted card is gone', async () => {
    const { base, customer, card, sources, body } = await customerWithCard('4242');
    expect((await ask(sources, { body })).status).toBe(422);
    await ask(`${sources}/${card.id}`, { method: 'DELETE' });
    expect((await ask(`${sources}/${card.id}`, { method: 'DELETE' })).status).toBe(404);
    const { data } = await ask(`${base}/customers/${customer.id}`);
    expect(data).not.toHaveProperty('payment_sources');
  });
});

test('a phone number gets at most five codes and five attempts in ten minutes', async () => {
  let time = 0;
  const { url } = await testCloud({ now: () => time });
  const service = `${url}/twilio/v2/Services/VA0`;
  const send = (To = '+525512345678') => ask(`${service}/Verifications`, { body: { To } });
  const check = (Code: string) =>
    ask(`${service}/VerificationCheck`, { body: { To: '+525512345678', Code } });
  const repeat = async (request: () => ReturnType<typeof ask>) => {
    const answers = [];
    for (let tried = 0; tried < 6; tried++) answers.push((await request()).status);
    return answers;
  };

  expect(await send('+52 5512345678')).toMatchObject({ status: 400, data: { code: 60200 } });
  expect(await check('123456')).toMatchObject({ status: 404, data: { code: 20404 } });
  expect(await repeat(send)).toEqual([201, 201, 201, 201, 201, 429]);
  expect((await check('123456')).data).toMatchObject({ status: 'approved' });

  await send();
  expect((await check('000000')).data).toMatchObject({ status: 'pending', valid: false });
  expect(await repeat(() => check('000000'))).toEqual([201, 201, 201, 201, 429, 429]);
  expect(await check('123456')).toMatchObject({ status: 429, data: { code: 60202, status: 429 } });
  expect((await send()).status).toBe(429);

  time += 10 * 60_000;
  expect((await check('123456')).status).toBe(404);
  await send();
  expect((await check('123456')).data).toMatchObject({ status: 'approved' });
});

test('the map services know roads, addresses and an island without a road', async () => {
  const maps = `${(await testCloud()).url}/google/maps/api`;
  const road = async (to: string) =>
    (await ask(`${maps}/distancematrix/json?origins=21.0,-101.0&destinations=${to}`)).data.rows[0]
      .elements[0];
  expect(await road('21.0080,-100.9956')).toMatchObject({
    status: 'OK',
    distance: { value: 1200 },
  });
  expect(await road('20.9900,-101.0400')).toEqual({ status: 'ZERO_RESULTS' });

  const { data: found } = await ask(`${maps}/place/autocomplete/json?input=Av`);
  expect(found.predictions).toHaveLength(2);
  const { place_id } = found.predictions[0];
  const details = await ask(`${maps}/place/details/json?placeid=${encodeURIComponent(place_id)}`);
  expect(details.data.result.geometry.location).toEqual({ lat: 21, lng: -101 });
  const { data: near } = await ask(`${maps}/geocode/json?latlng=21.0081,-100.9956`);
  expect(near.results[0].formatted_address).toBe('Calle Casa 10');
});

test.each([
  ['infocode/0750000000104/extra-info/ingredients', { exists: true }],
  ['infocode/0750000000105/extra-info/ingredients', { exists: false }],
  ['resizer/v1/images?key=local&url=http://x/pictures/logo.svg', { response: { id: 'logo' } }],
  ['platform/previewer/auth/checkUserEmailIsVerified?userUid=ana', true],
  ['platform/previewer/auth/checkUserEmailIsVerified?userUid=nobody', false],
])('GET %s returns the expected answer', async (path, answer) => {
  expect((await ask(`${(await testCloud()).url}/${path}`)).data).toEqual(answer);
});

test('an account for the platform can be created only once', async () => {
  const gql = `${(await testCloud()).url}/platform/gql`;
  const query = 'mutation setAuthUser($email: String!) { authUserCreate(email: $email) }';
  const body = { query, variables: { email: 'builder@correo.mx', password: 'secreta88' } };
  expect((await ask(gql, { body })).data).toEqual({ data: { authUserCreate: true } });
  expect((await ask(gql, { body })).data.errors).toEqual([{ message: 'EMAIL_EXISTS' }]);
});

test.each([
  ['a phone’s map', 'pin-casa.png', {}, 'image/png', '\x89PNG'],
  ['a phone that asks for an SVG', 'bloqueado.svg', {}, 'image/svg+xml', '<svg'],
  ['a browser', 'pin-casa.png', { Accept: 'image/svg+xml,*/*' }, 'image/svg+xml', '<svg'],
])('%s gets a picture in a format that it can show', async (_, file, headers, type, start) => {
  const answer = await fetch(`${(await testCloud()).url}/pictures/${file}`, { headers });
  expect(answer.headers.get('Content-Type')).toBe(type);
  expect(Buffer.from(await answer.arrayBuffer()).toString('latin1')).toMatch(start);
});
