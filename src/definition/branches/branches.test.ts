import { runFlow } from '../../../test/runFlow';
import { setAppValue } from '../builtInFunctions';
import { controls } from '../controlIds';
import { call, literal, result } from '../dsl';
import { pages } from '../pageIds';
import { page as location } from '../pages/location';
import { processes } from '../processes';
import { toast } from '../steps';

import { saveAddressForm } from './addressForms';
import { followFormMap } from './addressPicking';
import { chooseAddress } from './addresses';
import { CLOSED_BRANCH } from './branch';
import { askForHelp } from './branchHelp';
import { confirmBranchChange } from './branchList';
import { ifBranchOpen, leaveClosedBranch } from './closedBranch';
import { confirmLocation } from './deliveryLocation';

type Surroundings = Parameters<typeof runFlow>[1];
type Ending = readonly [list: string, output?: unknown];

const centro = { division: '7120', sucursal: 'Velmora Centro', distancia: 1.2 };
const norte = { division: '7125', sucursal: 'Velmora Norte', distancia: 1.2 };
const ana = { sucursal: '7120', 'sucursal nombre': 'Velmora Centro', 'pago default': 'efectivo' };
const left = [
  'replace location',
  'alert Tu sucursal ya no está disponible: Elige otra para seguir comprando.',
];
const nearest = (...hits: object[]) => ({
  'Search index (GET)': ['success', { hits, result: { hits } }] as const,
});

describe('changing the branch', () => {
  const paid = { 'pago liquidado': { ana: { orden: 'ord_1' } } };
  const change = (surroundings: Surroundings) =>
    runFlow([confirmBranchChange], {
      endings: { confirmationAlert: ['onAccept'] },
      item: { data: norte },
      local: { CARRITO: { a: 1 }, ...paid },
      ...surroundings,
    });
  const opened = 'replace home {"reload":true}';
  const tryAgain = 'alert Inténtelo nuevamente';
  const norteKept = 'sucursal = 7125, sucursal nombre = Velmora Norte';

  test.each<[string, Surroundings, string[], boolean]>([
    ['a member', { member: ana }, [norteKept, opened], true],
    [
      'a new member, who pays in cash at first',
      { member: { sucursal: 'not' } },
      [norteKept, 'brand = efectivo, pago default = efectivo', opened],
      true,
    ],
    ['a guest', { endings: { confirmationAlert: ['onAccept'] } }, [opened], true],
    ['saving the branch fails', { member: ana, refused: ['sucursal'] }, [tryAgain], false],
    ['saving its name fails', { member: ana, refused: ['sucursal nombre'] }, [tryAgain], false],
  ])('the cart is emptied only on success (%s)', async (_, surroundings, noticed, changed) => {
    const after = await change(surroundings);
    expect(after).toMatchObject({ noticed, loader: false });
    expect(after.local).toMatchObject(changed ? paid : { CARRITO: { a: 1 }, ...paid });
    expect('CARRITO' in (after.local as object)).toBe(!changed);
    // `socio` is the member who owns the local data: it is missing for guests
    const owner = changed && surroundings?.member ? 'member' : undefined;
    expect((after.local as Record<string, unknown>).socio).toBe(owner);
    expect(after.app.sucursal).toBe(changed ? '7125' : undefined);
  });
});

describe('choosing an address', () => {
  const choose = (surroundings: Surroundings) =>
    runFlow([chooseAddress], {
      member: ana,
      item: {
        id: 'oficina',
        data: {
          direccion: 'Calle Oficina 10',
          latitude: 21.0922,
          longitude: -100.9952,
          notes: 'x',
        },
      },
      endings: nearest(norte, centro),
      ...surroundings,
    });

  test('saves the address together with its nearest branch', async () => {
    const { noticed, loader, app } = await choose({ page: { cart_process: true } });
    expect(noticed).toEqual([
      [
        'direccion = Calle Oficina 10',
        'direccionNotas = x',
        'direccionReferencias = undefined',
        'direccion_default = oficina',
        'distancia = 1.2',
        'latitude = 21.0922',
        'longitude = -100.9952',
        'sucursal = 7125',
        'sucursal nombre = Velmora Norte',
      ].join(', '),
      'back',
    ]);
    expect(loader).toBe(false);
    expect(app).toMatchObject({
      sucursal: '7125',
      'sucursal nombre': 'Velmora Norte',
      selectores: { PRECIO: 'PRECIO_7125', TIPOOFERTA: 'OFERTA_7125' },
      baseQuery: 'EXISTENCIA_7125>0 AND PRECIO_7125>0',
    });
  });

  test('skips the nearest branch if it has turned out to be closed', async () => {
    const closed = setAppValue({ key: CLOSED_BRANCH, value: '7125' });
    const { noticed } = await runFlow([closed, chooseAddress], {
      member: ana,
      item: { id: 'oficina', data: {} },
      endings: nearest({ ...norte, division: 7125 }, centro),
    });
    expect(noticed[0]).toContain('sucursal = 7120');
  });

  test.each<[string, Surroundings]>([
    ['no branch nearby', { endings: nearest() }],
    ['a failed search', { endings: {} }],
    ['a failed write', { refused: ['direccion'] }],
  ])('%s shows an alert and changes nothing', async (_, surroundings) => {
    const { noticed, loader, app } = await choose(surroundings);
    expect(noticed).toEqual(['alert Inténtelo nuevamente']);
    expect([loader, app]).toEqual([false, {}]);
  });
});

const kept = expect.stringMatching(
  /^direccion = Calle Oficina 10, .*latitude = 21.0922, .*sucursal = 7125,/,
) as string;
test.each<[string, object | undefined, string[]]>([
  ['a new member', { sucursal: 'not', verificoTelefono: 'ok', 'pago default': 'efectivo' }, [kept]],
  ['a guest', undefined, []],
])('a location confirmed by %s sets its nearest branch', async (_, member, expected) => {
  const { noticed, app } = await runFlow([confirmLocation], {
    member: member && { ...member },
    page: { direccion: 'Calle Oficina 10', latitude: 21.0922, longitude: -100.9952 },
    endings: nearest(norte),
  });
  expect(noticed.filter((line) => line.includes('direccion'))).toEqual(expected);
  expect(noticed.at(-1)).toBe('replace home {"reload":true}');
  expect(app.sucursal).toBe('7125');
});

describe('saving an address', () => {
  const save = (kilometers: unknown, distanciaMax: unknown, surroundings: Surroundings = {}) =>
    runFlow([saveAddressForm], {
      member: ana,
      page: { direccion: 'Calle Parque 10', latitude: 20.9788, longitude: -100.9773 },
      ...surroundings,
      endings: {
        getDataDB: ['successProcess', { latitude: '21.0', longitude: '-101.0', distanciaMax }],
        getDistance: ['success', { kilometers }],
        setDataDB: ['sucessProcess'],
        ...nearest(centro),
        ...surroundings.endings,
      },
    });
  const tooFar = ['alert Estás lejos de nuestra area de entrega'];

  test.each([
    [4, '10', true],
    [10, '10', true],
    [5.2, '5', false],
    [500, undefined, true],
    [500, 'lejos', true],
  ])('at %s km with a limit of %j km, saving works: %s', async (kilometers, limit, saved) => {
    const { noticed, loader } = await save(kilometers, limit);
    expect(noticed.at(-1)).toBe(saved ? 'replace member' : tooFar[0]);
    expect(noticed.join().includes('direccion = Calle Parque 10')).toBe(saved);
    expect(loader).toBe(false);
  });

  test.each<[string, NonNullable<Surroundings>['endings'], string]>([
    ['no route', { getDistance: ['error', 'x'] }, 'toast No pudimos calcular la distancia'],
    ['no branch', { getDataDB: ['onNoData'] }, 'alert Sucursal no encontrada'],
    ['a failed write', { setDataDB: ['errorProcess', 'Sin permiso'] }, 'alert Error: Sin permiso'],
  ])('%s shows an error message', async (_, endings, words) => {
    const { noticed, loader } = await save(4, '10', { endings });
    expect(noticed).toEqual([expect.stringContaining(words)]);
    expect(loader).toBe(false);
  });

  test('a retry after a failed save writes the same address again', async () => {
    const page = { direccion: 'x', latitude: 1, longitude: 1 };
    const written: unknown[][] = [];
    for (const answer of ['errorProcess', 'sucessProcess']) {
      const setDataDB = ({ updates }: Record<string, unknown>) => {
        written.push(...(updates as unknown[][]));
        return [answer] as const;
      };
      await save(4, '10', { page, services: { setDataDB } });
    }
    expect(written[1]).toEqual(written[0]);
  });

  test('goes back past the address list if the shopper came from the cart', async () => {
    const page = { direccion: 'x', latitude: 1, longitude: 1, cart_process: true };
    const { noticed } = await save(4, '10', { page });
    expect(noticed.slice(-2)).toEqual(['back', 'back']);
  });
});

describe('after the map has moved', () => {
  const { map } = controls.addressForm;
  const moved = { latitude: 21.008, longitude: -100.9956 };
  const before = { direccion: 'Calle Faro 10', latitude: 21.0015, longitude: -101.1988 };
  const corrected = { ...moved, direccion: 'Casa 10, interior 2' };

  interface Course {
    page?: object;
    onTop?: string;
    /** Changes made while the address is being looked up. */
    meanwhile?: { region?: object; page?: object };
  }
  const rest = async ({ page: known = before, onTop = pages.addressForm, meanwhile }: Course) => {
    const region = { ...moved };
    const page = { ...known };
    const geocoding = jest.fn(() => {
      Object.assign(region, meanwhile?.region);
      Object.assign(page, meanwhile?.page);
      return ['success', { formattedAddress: 'Calle Casa 10' }] as const;
    });
    await runFlow([followFormMap], {
      event: moved,
      page,
      controls: { [map]: { tag: 'map', region }, [onTop]: { tag: 'page' } },
      pageId: onTop,
      endings: { debounce: ['onActivated'] },
      services: { geocoding },
    });
    return [page, geocoding.mock.calls.length];
  };

  test.each<[string, Course, string | undefined, number]>([
    ['the address of the new place replaces the old one', {}, 'Calle Casa 10', 1],
    ['a page without an address gets one', { page: {} }, 'Calle Casa 10', 1],
    [
      'an address that arrives after the next move is ignored',
      { meanwhile: { region: before } },
      'Calle Faro 10',
      1,
    ],
    [
      'an address that was corrected meanwhile stays',
      { meanwhile: { page: corrected } },
      corrected.direccion,
      1,
    ],
    ['no address is looked up if the page was left', { onTop: pages.member }, 'Calle Faro 10', 0],
    ['no address is looked up if it is known', { page: corrected }, corrected.direccion, 0],
  ])('%s', async (_, course, direccion, questions) => {
    expect(await rest(course)).toEqual([expect.objectContaining({ direccion }), questions]);
  });
});

describe('delivery areas', () => {
  const square = (south: number, west: number) => ({
    coordinates: [
      { latitude: south, longitude: west },
      { latitude: `${south + 0.04}`, longitude: west },
      { latitude: south + 0.04, longitude: west + 0.04 },
      { latitude: south, longitude: west + 0.04 },
    ],
  });
  const polygons = {
    a: { tienda: '7333', minimoDeCompra: 300, coordinates: square(20.98, -101.22) },
    b: { tienda: '7333', minimoDeCompra: '500', coordinates: square(21, -101.2) },
    // malformed, so no address is inside: `coordinates` is a list instead of a record with a list
    c: { tienda: '7333', minimoDeCompra: 1, coordinates: square(20, -102).coordinates },
  };
  const found = (poligono: string, minimoDeCompra: unknown) => ({
    'ubicacion-en-poligono': { member: { minimoDeCompra, poligono, sucursal: '7333' } },
  });

  const check = (latitude: unknown, longitude: unknown, areas: unknown) =>
    runFlow(
      [
        call(
          processes.checkArea,
          {
            latitude: literal(latitude),
            longitude: literal(longitude),
            polygons: literal(areas),
          },
          {
            onInsidePolygons: [setAppValue({ key: 'answer', value: result() })],
            onOutsidePolygons: [setAppValue({ key: 'answer', value: 'outside' })],
          },
        ),
      ],
      { member: ana, local: found('old', 1) },
    );

  test.each<[string, unknown, unknown, unknown, object, unknown]>([
    ['inside one area', 20.99, -101.21, polygons, found('a', 300), 300],
    ['inside two: the later one', 21.01, -101.19, polygons, found('b', '500'), '500'],
    ['outside of all', 20.02, -101.98, polygons, {}, 'outside'],
    ['without a latitude', undefined, -101.19, polygons, {}, 'outside'],
    ['without areas', 21.01, -101.19, undefined, {}, 'outside'],
  ])(
    'the area of a position is found and saved (%s)',
    async (_, latitude, longitude, areas, local, answer) => {
      const after = await check(latitude, longitude, areas);
      expect(after.local).toEqual(local);
      expect(after.app.answer).toBe(answer);
    },
  );
});

test.each<[string, Ending, Ending, string[]]>([
  ['open', ['successProcess', norte], ['errorProcess'], []],
  ['closed', ['onNoData'], ['onNoData'], left],
  ['closed in the cache, but open again', ['onNoData'], ['successProcess', norte], []],
  ['closed in the cache, but no connection', ['onNoData'], ['errorProcess', 'No connection'], []],
  ['not readable', ['errorProcess', 'Permission denied'], ['onNoData'], []],
])(
  'shoppers must leave their branch only if it has closed (%s)',
  async (_, remembered, now, expected) => {
    const { noticed } = await runFlow([leaveClosedBranch(pages.home)], {
      pageId: pages.home,
      controls: { [pages.home]: { tag: 'page' } },
      services: { getDataDB: ({ timeToRefresh }) => (timeToRefresh ? remembered : now) },
    });
    expect(noticed).toEqual(expected);
  },
);

const norteNamed = ['sucursal nombre = Velmora Norte'];

test.each<[string, object | undefined, object, string[], object?]>([
  ['no name', { sucursal: '7125' }, norte, norteNamed],
  ['the name of another branch', { ...ana, sucursal: '7125' }, norte, norteNamed],
  ['the right name', ana, centro, []],
  ['a guest', undefined, norte, []],
  ['the branch itself has no name', ana, { division: '7120' }, []],
  ['another branch chosen on another phone', { sucursal: '7125' }, norte, [], ana],
])(
  'the stored branch name is corrected only if it is wrong (%s)',
  async (_, member, branch, expected, stored = member) => {
    const { noticed } = await runFlow([leaveClosedBranch(pages.home)], {
      member: member && { ...member },
      endings: {
        getDataDB: ['successProcess', branch],
        getDataFromOtherUser: ['successProcess', { customData: stored }],
      },
    });
    expect(noticed).toEqual(expected);
  },
);

test.each(['successProcess', 'errorProcess'])(
  'shoppers can order unless the branch is known to have closed (%s)',
  async (ending) => {
    const { noticed } = await runFlow([ifBranchOpen(pages.cart, [toast('on')])], {
      endings: { getDataDB: [ending] },
    });
    expect(noticed).toEqual(['toast on']);
  },
);

test('the help message to the branch contains the whole order number', async () => {
  const { noticed } = await runFlow([askForHelp], {
    member: ana,
    page: { Folio: '1773331440120385' },
    endings: { getDataDB: ['successProcess', '+52 55 0000 7120'] },
  });
  expect(noticed).toEqual([
    'open https://wa.me/525500007120?text=Hola%2C%20necesito%20ayuda%20con%20mi%20pedido%20con%20folio%201773331440120385',
  ]);
});

test.each([
  ['a guest', undefined, false],
  ['a member', {}, true],
])('only guests see the sign-in button on the location page (%s)', async (_, member, isHidden) => {
  const { signIn } = controls.location;
  const steps = (location.events ?? []).flatMap(({ process }) => process);
  const before = { [signIn]: { tag: 'button', isHidden: !isHidden } };
  const { controlOf } = await runFlow(steps, { member, controls: before });
  expect(controlOf(signIn)?.isHidden).toBe(isHidden);
});
