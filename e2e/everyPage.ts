import type { BrowserContextOptions, Page } from 'playwright-core';

import { controls } from '../src/definition/controlIds';

import {
  controlOf,
  customDataPath,
  dataPath,
  fillCart,
  fromMenu,
  openMenu,
  PARCELS,
  see,
  signIn,
  tap,
  type Shop,
} from './shopper';

type Way = (page: Page) => Promise<unknown>;
/** A page: how to get there from the previous one, and a text that shows when it is open. */
type Stop = readonly [name: string, way: Way, shown: string];

const press = (text: string) => (page: Page) => tap(page, text);
const touch = (id: string) => (page: Page) => controlOf(page, id).tap();
const label = (name: string) => (page: Page) => page.getByLabel(name, { exact: true }).last().tap();
const type = (page: Page, hint: string, text: string) =>
  page.getByPlaceholder(hint, { exact: true }).last().fill(text);
const stay = async () => undefined;

/** The pages that shoppers can open before they sign in. Each list begins on the welcome page. */
const visitorWays: Stop[][] = [
  [
    ['welcome', stay, 'Crear cuenta'],
    ['signUp', press('Crear cuenta'), 'Crea tu cuenta'],
    [
      'signUpCode',
      async (page) => {
        await type(page, 'Nombre completo', 'Ángel Pérez');
        await type(page, 'Teléfono', '5512345678');
        await type(page, 'Correo', 'angel@correo.mx');
        await type(page, 'Contraseña, 8 o más', 'secreta88');
        await tap(page, 'Continuar');
      },
      'Confirma tu teléfono',
    ],
  ],
  [
    ['signIn', press('Iniciar sesión'), 'Hola de nuevo'],
    ['passwordReset', press('¿Olvidaste tu contraseña?'), 'Recupera tu contraseña'],
  ],
];

const toMember: Stop = ['member', fromMenu('Mi cuenta'), 'Ver mi tarjeta'];
const toCart: Stop = ['cart', touch(controls.home.cart), 'DESPENSA BASICA'];
const toAddresses: Stop = ['addresses', press('Calle Casa 10'), 'Ubicaciones guardadas'];

const memberWays: Stop[][] = [
  [
    ['home', stay, 'Para tu mascota'],
    ['sideMenu', openMenu, 'Escanear código'],
    ['categories', press('Categorías'), 'LACTEOS'],
  ],
  [
    ['search', press('Buscar productos'), '¿Qué se te antoja hoy?'],
    [
      'results',
      async (page) => {
        await type(page, 'Buscar productos', 'a');
        await tap(page, 'Buscar');
      },
      'LECHE ENTERA 1 L A',
    ],
  ],
  [
    ['weight', press('AGUACATE HASS'), 'Por peso'],
    ['noGallery', press('Galería'), 'Este producto no cuenta con galería'],
  ],
  [
    ['offer', press('CAFE MOLIDO 400 G'), 'Promoción en tu sucursal'],
    ['productData', press('Información'), 'Información del producto'],
  ],
  [
    toCart,
    ['checkout', press('Continuar'), 'Tu pedido'],
    ['checkoutSheet', press('Subtotal'), 'Resumen'],
  ],
  [
    toCart,
    ['checkout', press('Continuar'), '$345.00'],
    ['confirmation', press('Continuar'), 'Confirma tu pedido'],
  ],
  [
    toCart,
    ['question', press('Vaciar'), 'Yes'],
    ['emptyCart', press('Yes'), 'Tu carrito está vacío'],
  ],
  [toAddresses, ['savedAddress', label('Editar'), 'Editar dirección']],
  [
    toAddresses,
    ['addressSearch', press('Agregar dirección'), 'Elegir en el mapa'],
    ['suggestions', (page) => type(page, 'Busca tu calle o colonia', 'Parque'), 'Calle Parque 10'],
    ['addressForm', press('Calle Parque 10'), 'Seleccionar ubicación'],
    ['addressSheet', press('Seleccionar ubicación'), 'Guardar dirección'],
  ],
  [
    toMember,
    ['notices', press('Avisos de hoy'), 'Tu tarjeta club'],
    ['notice', press('Tu tarjeta club'), 'Ok'],
  ],
  [toMember, ['profile', press('Ana López'), 'Cambiar teléfono']],
  [toMember, ['cardReader', press('Ver mi tarjeta'), 'Registrar tarjeta']],
  [
    toMember,
    ['cards', press('Método de pago'), 'Tus tarjetas'],
    ['cardRegistration', press('Agregar tarjeta'), 'Número de tarjeta'],
  ],
  [
    ['branches', press('Velmora Centro'), 'Velmora Norte'],
    ['branchQuestion', press('Velmora Norte'), '¿Deseas cambiar de sucursal?'],
  ],
  [['favourites', fromMenu('Favoritos'), 'Aún no tienes favoritos']],
  [['scanner', fromMenu('Escanear código'), 'Apunta al código de barras del producto']],
  [
    ['orders', fromMenu('Mis pedidos'), '$150.00'],
    ['deliveryOrder', (page) => page.getByText('Orden #').first().tap(), 'Solicitud'],
    ['chat', touch(controls.deliveryOrder.chat), 'Hola Ana, recibimos tu pedido.'],
  ],
  [
    ['orders', fromMenu('Mis pedidos'), '$150.00'],
    ['pickupOrder', (page) => page.getByText('Orden #').nth(1).tap(), 'Recoge en tienda'],
    ['business', press('Avenida Centro 1'), 'Tu tienda'],
  ],
];

/** Pages that some members see instead of the home page, with the stored data that leads there. */
const landings: [name: string, data: object, shown: string, ...more: Stop[]][] = [
  [
    'location',
    { verificoTelefono: 'ok', sucursal: 'not' },
    '¿Dónde te entregamos?',
    ['branchChoice', press('Elegir sucursal'), 'Velmora Norte'],
  ],
  [
    'location',
    { verificoTelefono: 'ok', sucursal: 'not' },
    '¿Dónde te entregamos?',
    ['manualAddress', press('Usar mi ubicación'), '¿A dónde llevamos tu pedido?'],
    [
      'deliveryLocation',
      async (page) => {
        await type(page, 'Busca tu calle o colonia', 'Parque');
        await tap(page, 'Calle Parque 10');
      },
      'Confirmar ubicación',
    ],
  ],
  [
    'phone',
    { suspendido: 0 },
    'Tu teléfono',
    ['prefixes', press('+52'), '+503'],
    [
      'phoneCode',
      async (page) => {
        await tap(page, '+52');
        await type(page, 'Teléfono', '5587654321');
        await tap(page, 'Enviar código');
      },
      'Confirma tu teléfono',
    ],
  ],
  ['secondPhone', { loginGoogle: 'Apple' }, 'Tu teléfono'],
  ['suspended', { suspendido: 1 }, 'Tu cuenta está cerrada'],
];

/**
 * Waits until all loaders are gone, all animations have ended and all dialogs are open. A dialog has
 * no role until then, and for a moment no animation either.
 */
const rest = (page: Page) =>
  page.waitForFunction(
    () =>
      !document.querySelector('[role="progressbar"], [aria-modal]:not([role])') &&
      document.getAnimations().every(({ playState }) => playState !== 'running'),
  );

/** Opens all pages, dialogs and sheets of the shop, and calls `visit` once for each. */
export async function visitEveryPage(
  shop: Shop,
  visit: (page: Page, name: string) => Promise<unknown>,
  { settings = {}, ...options }: BrowserContextOptions & { settings?: object } = {},
) {
  const visited = new Set<string>();
  const open = (more = {}) =>
    shop.phone({ ...options, settings: { ...settings, ...more, marksControls: true } });
  const walk = async (page: Page, stops: Stop[]) => {
    for (const [name, way, shown] of stops) {
      await way(page);
      await see(page, shown).catch((error: unknown) => {
        throw new Error(`"${name}" does not show`, { cause: error });
      });
      if (visited.has(name)) continue;
      visited.add(name);
      await rest(page);
      await visit(page, name);
    }
  };

  const visitor = async () => {
    const page = await open();
    for (const stops of visitorWays) {
      await page.reload();
      await walk(page, stops);
    }
  };
  const member = async () => {
    const page = await open();
    await signIn(page, 'ana');
    await see(page, 'Para tu mascota');
    for (const stops of memberWays) {
      await fillCart(page, PARCELS);
      await walk(page, stops);
    }
    shop.cloud.database.set(`${customDataPath('ana')}/tarjeta_club_code`, '0750000001018');
    await page.reload();
    await walk(page, [toMember, ['clubCard', press('Ver mi tarjeta'), 'Tu número de socio']]);
    const toRate = 'Calificaciones pendientes/demo-hecho';
    shop.cloud.database.set(dataPath(toRate), { Cliente: 'ana' });
    await page.reload();
    await walk(page, [['rating', stay, '¿Cómo te fue con tu pedido?']]);
  };
  const newcomer = async () => {
    for (const [name, kept, shown, ...more] of landings) {
      shop.cloud.database.set(customDataPath('nuevo'), kept as never);
      const page = await open();
      await signIn(page, 'nuevo');
      await walk(page, [[name, stay, shown], ...more]);
      await page.context().close();
    }
  };
  const lateUpdater = async () => {
    shop.cloud.database.set(dataPath('Configuracion/0/Link App Android Cliente'), shop.cloud.url);
    const page = await open({ platformOS: 'android', newestBuildNumber: 'newer' });
    await walk(page, [['update', press('Iniciar sesión'), 'Hay una versión nueva']]);
  };
  await Promise.all([visitor(), member(), newcomer(), lateUpdater()]);
}
