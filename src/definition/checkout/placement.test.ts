import { runFlow } from '../../../test/runFlow';
import { setAppValue } from '../builtInFunctions';
import { chooseColumns } from '../catalogue/branchColumns';
import { controls } from '../controlIds';

import { confirmOrder } from './placement';

const coffee = { Codigo: '104', Nombre: 'Café', Unidad: 'PZ', Cantidad: 2, Total: 40 };
const inBranch = [setAppValue({ key: 'sucursal', value: '7120' }), ...chooseColumns];
const confirm = (product: object, Subtotal = 40) =>
  runFlow([...inBranch, ...confirmOrder], {
    member: {},
    page: { Subtotal, Envio: '55', Total: 95 },
    local: { CARRITO: { coffee } },
    endings: { getDataDB: ['successProcess', product] },
  });

const CHANGED = 'alert Tu carrito cambió. Revisa el nuevo total.';

test.each([
  [
    'dearer',
    { PRECIO_7120: 50, EXISTENCIA_7120: 9 },
    [`${CHANGED}: Cambió el precio: Café`],
    { coffee: { ...coffee, Total: 100 } },
  ],
  [
    'sold out',
    { PRECIO_7120: 20, EXISTENCIA_7120: 0 },
    [`${CHANGED}: Agotado: Café`, 'replace emptyCart'],
    {},
  ],
])('a product that is now %s is reported and not ordered', async (_, product, told, cart) => {
  const { noticed, local } = await confirm(product);
  expect(noticed).toEqual(told);
  expect(local).toEqual({ CARRITO: cart });
});

test.each([20, 60])('a cart of $40 is not ordered if the page shows $%d', async (shown) => {
  const { noticed } = await confirm({ PRECIO_7120: 20, EXISTENCIA_7120: 9 }, shown);
  expect(noticed[0]).toBe(CHANGED);
});

test.each([
  ['Productos', 'errorProcess', 'alert Inténtelo nuevamente'],
  ['Tiendas', 'onNoData', 'alert Sucursal no encontrada'],
])('nothing is ordered or lost if reading "%s" ends in %s', async (missing, ending, told) => {
  const written: unknown[] = [];
  const { noticed, local } = await runFlow([...inBranch, ...confirmOrder], {
    member: {},
    page: { Subtotal: 40, Envio: '55', Total: 95, socio: { brand: 'efectivo' } },
    local: { CARRITO: { coffee } },
    services: {
      getDataDB: ({ pathOnDb }) =>
        // all other reads return no prices, as in a branch that no longer exists
        String(pathOnDb).startsWith(missing) ? [ending] : ['successProcess', {}],
      setDataDB: ({ updates }) => [String(written.push(updates))],
    },
  });
  expect([noticed, written, local]).toEqual([[told], [], { CARRITO: { coffee } }]);
});

/**
 * The second order starts with the data that the first one left on the device. It must still be
 * charged and written as an order of its own.
 */
test('two orders in a row are each paid and written as their page shows them', async () => {
  const done: unknown[] = [];
  const otherPhone = { brand: 'efectivo', 'pago default': 'efectivo', direccion: 'elsewhere' };
  let kept: object = {};
  let written: Record<string, unknown> = {};
  for (const direccion of ['first', 'second']) {
    const place = { sucursal: '7120', direccion, recogerTienda: direccion === 'second' };
    const socio = { brand: 'visa', 'pago default': 'src_1', ...place };
    const { local } = await runFlow([...inBranch, ...confirmOrder], {
      member: { ...otherPhone, conektaID: 'cus_1' },
      phone: '5512345678',
      page: { Subtotal: 40, Envio: '55', Total: 95, socio },
      local: { ...kept, CARRITO: { coffee } },
      endings: { getAppUsers: ['errorProcess'] },
      services: {
        getDataDB: ({ pathOnDb }) => {
          const isOrder = String(pathOnDb).startsWith('Pedidos');
          return ['successProcess', isOrder ? written : { PRECIO_7120: 20, EXISTENCIA_7120: 9 }];
        },
        'Obtener un cliente': () => [
          'success',
          { data: { id: 'cus_1', phone: '1', payment_sources: { data: [{ id: 'src_1' }] } } },
        ],
        'Crear un checkout': () => ['success', { data: { id: direccion } }],
        'Crear Cargo': ({ Total, 'Id Orden': order }) => {
          done.push(`${order} charged ${Total}`);
          return ['success', { data: { id: 'chg_1', status: 'paid' } }];
        },
        'Obtener una orden': () => ['success', { data: { payment_status: 'paid' } }],
        setDataDB: ({ updates }) => {
          [[, , written]] = updates as [[string, string, typeof written]];
          const { Direccion, Pago, recogerTienda } = written;
          done.push(`${Direccion} written, ${Pago}, ${recogerTienda ? 'collected' : 'delivered'}`);
          return ['sucessProcess'];
        },
      },
    });
    kept = local as object;
  }
  expect(done).toEqual([
    ...['first charged 9500', 'first written, visa, delivered'],
    ...['second charged 9500', 'second written, visa, collected'],
  ]);
});

test.each([
  ['an empty cart', {}, 'alert Debes de tener productos'],
  [
    'the total is still being calculated',
    { CARRITO: { coffee } },
    'alert Aún calculamos tu total. Revísalo y confirma tu pedido.',
  ],
])('nothing is ordered as long as there is no total: %s', async (_, local, told) => {
  const { noticed } = await runFlow(confirmOrder, { member: {}, page: {}, local });
  expect(noticed[0]).toBe(told);
});

test('an order that was paid by card keeps its id and payment if the shopper switches to cash', async () => {
  const written: unknown[] = [];
  let local: object = {
    CARRITO: { coffee },
    'pago liquidado': { member: { orden: 'ord_1', metodo: 'visa', total: 95 } },
  };
  for (const brand of ['visa', 'efectivo']) {
    const run = await runFlow([...inBranch, ...confirmOrder], {
      member: {},
      page: { Subtotal: 40, Envio: '55', Total: 95, socio: { brand } },
      local: { ...local },
      services: {
        getDataDB: ({ pathOnDb }) =>
          String(pathOnDb).startsWith('Pedidos')
            ? ['onNoData']
            : ['successProcess', { PRECIO_7120: 20, EXISTENCIA_7120: 9 }],
        'Obtener una orden': () => ['success', { data: { payment_status: 'paid' } }],
        setDataDB: ({ updates }) => {
          const [[collection, id, { Pago }]] = updates as [[string, string, { Pago?: string }]];
          if (collection === 'Pedidos') written.push([id, Pago]);
          return ['errorProcess'];
        },
      },
    });
    local = run.local as object;
  }
  expect(written).toEqual([written[0], written[0]]);
  expect(written[0]).toContain('visa');
});

test.each([
  ['the write succeeds', 'sucessProcess', 'Recibimos tu pedido', false],
  ['the write fails, and the cart stays', 'errorProcess', 'Inténtelo nuevamente', true],
])('a retry also sends changes made since: %s', async (_, ending, told, staysInCart) => {
  const { change, notes } = controls.confirmation;
  const CARRITO = { coffee: { ...coffee, Comentarios: 'Molido' } };
  const written: unknown[] = [];
  const { noticed, local } = await runFlow([...inBranch, ...confirmOrder], {
    member: { tarjeta_club_code: '0750000001018' },
    name: 'Ana',
    phone: '5512345678',
    page: {
      Subtotal: 40,
      Envio: '55',
      Total: 95,
      socio: { brand: 'efectivo', sucursal: '7120', direccionNotas: 'Timbre 9' },
    },
    controls: { [change]: { value: '500' }, [notes]: { value: 'Tocar el timbre' } },
    local: { CARRITO, 'pedido enviado': { member: 'order-1' } },
    endings: { getAppUsers: ['errorProcess'] },
    services: {
      getDataDB: ({ pathOnDb }) => [
        'successProcess',
        String(pathOnDb).startsWith('Pedidos')
          ? {
              Productos: { coffee },
              Total: 95,
              Pago: 'efectivo',
              'Negocio id': '7120',
              Status: 'Solicitud',
              'Time pedido': Date.now(),
            }
          : { PRECIO_7120: 20, EXISTENCIA_7120: 9 },
      ],
      setDataDB: ({ updates }) => [String(written.push(updates) && ending)],
    },
  });
  const changes = {
    'Cliente name': 'Ana',
    'Cliente telefono': '5512345678',
    direccionNotas: 'Timbre 9',
    Productos: CARRITO,
    Feria: '500',
    Notas: 'Tocar el timbre',
    TarjetaClubCodigo: '0750000001018',
    'Time pedido': expect.any(Number),
  };
  expect(written).toEqual([[['Pedidos', 'order-1', changes]]]);
  expect(noticed.join()).toContain(told);
  expect((local as { CARRITO?: object }).CARRITO).toEqual(staysInCart ? CARRITO : undefined);
});

test.each([
  ['it has arrived', 0, 'Recibimos tu pedido'],
  ['only an earlier attempt has arrived', 60_000, 'alert Error : offline'],
])('after the write of an order fails, the app looks for it: %s', async (_, age, told) => {
  let found: [string, object?] = ['onNoData'];
  const { noticed } = await runFlow([...inBranch, ...confirmOrder], {
    member: {},
    page: { Subtotal: 40, Envio: '55', Total: 95, socio: { brand: 'efectivo' } },
    local: { CARRITO: { coffee } },
    endings: { getAppUsers: ['errorProcess'] },
    services: {
      getDataDB: ({ pathOnDb }) =>
        String(pathOnDb).startsWith('Pedidos')
          ? found
          : ['successProcess', { PRECIO_7120: 20, EXISTENCIA_7120: 9 }],
      setDataDB: () => {
        found = ['successProcess', { 'Time pedido': Date.now() - age }];
        return ['errorProcess', 'offline'];
      },
    },
  });
  expect(noticed.join()).toContain(told);
});
