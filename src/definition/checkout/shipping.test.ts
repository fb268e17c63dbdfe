import { branches, polygons, positionOf, type BranchCode } from '../../../cloud/seed/branches';
import { places, roadMetres, type PlaceName } from '../../../cloud/seed/places';
import { runFlow } from '../../../test/runFlow';
import { setAppValue, setUserCustomData } from '../builtInFunctions';
import { call, literal, result, type MemberKey, type Step, type Steps } from '../dsl';
import { processes } from '../processes';
import { toast } from '../steps';

type Surroundings = Parameters<typeof runFlow>[1];
type Endings = NonNullable<NonNullable<Surroundings>['endings']>;

const route = (meters: number): Endings => ({
  getDistance: ['success', { meters, kilometers: meters / 1000, estimatedTime: 60 }],
});

/** Returns the cost or the error message of `shippingCost` for an order from this branch. */
async function ask(
  branch: BranchCode,
  subtotal: unknown,
  surroundings: Surroundings = {},
  areas: object | undefined = branch === '7333' ? polygons : undefined,
) {
  const { noticed } = await runFlow(
    [
      setAppValue({ key: 'polygons', value: literal(areas) }),
      call(
        processes.shippingCost,
        { 'Negocio id': branch, Subtotal: literal(subtotal) },
        { Costo: [toast(result())], onError: [toast(result())] },
      ),
    ],
    {
      member: { sucursal: branch, latitude: 21.01, longitude: -101.01 },
      ...surroundings,
      endings: {
        getDataDB: ['successProcess', branches[branch]],
        ...route(1000),
        ...surroundings.endings,
      },
    },
  );
  return noticed.map((line) => line.replace('toast ', ''));
}

test.each<[PlaceName, BranchCode, number, string[]]>([
  ['Vecino', '7120', 250, ['10', '10', '10']],
  ['Casa', '7120', 1200, ['55', '45', '35']],
  ['Parque', '7120', 4000, ['55', '45', '35']],
  ['Limite', '7120', 5000, ['55', '45', '35']],
  ['Loma', '7120', 5100, ['56', '46', '36']],
  ['Rancho', '7120', 8300, ['88', '78', '68']],
  ['Oficina', '7125', 1200, ['55', '45', '35']],
  ['Lago', '7333', 1825, ['55', '45', '50']],
  ['Faro', '7333', 250, ['10', '10', '50']],
])('%s from %s, %i m: carts of 150, 300 and 600 cost %j', async (name, branch, metres, prices) => {
  const place = places[name];
  expect(roadMetres(place, positionOf(branches[branch]))).toBe(metres);
  const told = await Promise.all(
    [150, 300, 600].map((subtotal) =>
      ask(branch, subtotal, { member: { ...place }, endings: route(metres) }),
    ),
  );
  expect(told.flat()).toEqual(prices);
});

const place = places.Lago;

test.each<[string, number, unknown, string]>([
  ['near', 300, 150, '10'],
  ['no longer near', 301, 150, '55'],
  ['within five kilometres', 5000, 200, '45'],
  ['beyond them', 5010, 200, '45'],
  ['a cart below the first step', 1000, 199.99, '55'],
  ['at the second step, as text', 1000, '500', '45'],
  ['beyond the second step', 1000, 500.5, '35'],
])('%s: delivery over %i m for a cart of %s costs %s', async (_, metres, subtotal, price) => {
  expect(await ask('7120', subtotal, { endings: route(metres) })).toEqual([price]);
});

test('a delivery area has a fixed price from its minimum purchase on, at any distance', async () => {
  const inArea = (subtotal: number, metres: number) =>
    ask('7333', subtotal, { member: { ...place }, endings: route(metres) });
  expect(await inArea(500, 8000)).toEqual(['50']);
  expect(await inArea(499.99, 8000)).toEqual(['75']);
});

test.each<[string, Endings['getDataDB'], string]>([
  ['late', ['successProcess', { ...branches['7333'], ...polygons }], '50'],
  ['not at all', ['errorProcess'], 'No pudimos calcular el envío a tu dirección'],
])('areas that load %s do not lead to the price outside of them', async (_, read, price) => {
  const surroundings = { member: { ...place, sucursal: '7333' } };
  const endings = { ...route(8000), getDataDB: read! };
  expect(await ask('7333', 500, { ...surroundings, endings }, {})).toEqual([price]);
});

const at = { latitude: 21, longitude: -101 };

test('the cached route is not used for another branch or another address', async () => {
  const ask = (branch: string, then: Steps = []) =>
    call(
      processes.shippingCost,
      { 'Negocio id': branch, Subtotal: 300 },
      { Costo: [toast(result()), ...then] },
    );
  const move = (key: MemberKey, value: string, then: Step) =>
    setUserCustomData({ key, value }, { then: [then] });
  let kilometers = 5;
  const { noticed } = await runFlow(
    [
      setAppValue({ key: 'polygons', value: literal({}) }),
      ask('7120', [
        ask('7120', [
          move(
            'latitude',
            '21.1',
            ask('7120', [move('longitude', '-101.1', ask('7120', [ask('7125')]))]),
          ),
        ]),
      ]),
    ],
    {
      member: at,
      endings: { getDataDB: ['successProcess', branches['7120']] },
      services: { getDistance: () => ['success', { kilometers: ++kilometers, meters: 9000 }] },
    },
  );
  const costs = noticed.filter((line) => line.startsWith('toast'));
  expect(costs).toEqual(['55', '55', '65', '75', '85'].map((cost) => `toast ${cost}`));
});

const broken: Endings = { getDataDB: ['errorProcess', 'refused'], getDistance: ['error', 'none'] };
test.each<[string, Surroundings, string]>([
  [
    'pickup needs neither branch nor route',
    { member: { recogerTienda: true }, endings: broken },
    '0',
  ],
  ['no address', { member: {} }, 'Debes agregar una dirección'],
  ['no branch', { member: at, endings: { getDataDB: ['onNoData'] } }, 'Sucursal no encontrada'],
  ['branch not readable', { member: at, endings: broken }, 'Inténtelo nuevamente'],
  [
    'no road',
    { member: at, endings: { getDistance: ['error', 'No route between points'] } },
    'No pudimos calcular el envío a tu dirección',
  ],
])('the process answers exactly once: %s', async (_, surroundings, answer) => {
  expect(await ask('7120', 300, surroundings)).toEqual([answer]);
});
