import { reachStage, stages } from '../orderStages';

import { branches } from './branches';
import type { BranchCode } from './branches';
import { addressOfPlace, places } from './places';
import type { PlaceName } from './places';
import { codeOf } from './products';
import type { Product } from './products';

const HOUR = 60 * 60 * 1000;

const customers = {
  ana: { name: 'Ana López', phone: '55-1234 5678' },
  bruno: { name: 'Bruno Díaz', phone: '55 8765 4321' },
};

interface Plan {
  customer: keyof typeof customers;
  branch: BranchCode;
  /** Absent if the shopper picks the order up. */
  place?: PlaceName;
  lines: [code: number, pieces: number][];
  shipping: number | string;
  placed: number;
}

function cartLine(product: Product, pieces: number, branch: BranchCode) {
  const price = Number(product[`PRECIO_${branch}`]);
  return {
    Codigo: product.CODIGO,
    Nombre: product.DESCRIPCION,
    Imagen: product.URLS256,
    CATEGORIAAPP: product.CATEGORIAAPP,
    Unidad: product.UNIDAD,
    CantidadGRPZ: pieces,
    Cantidad: String(pieces),
    Total: price * pieces,
    EXISTENCIA: product[`EXISTENCIA_${branch}`],
  };
}

function order(plan: Plan, products: Record<string, Product>) {
  const { customer, branch, place, shipping, placed } = plan;
  const store = branches[branch];
  const lines = plan.lines.map(([code, pieces]) =>
    cartLine(products[codeOf(code)]!, pieces, branch),
  );
  const subtotal = lines.reduce((sum, { Total }) => sum + Total, 0);
  return {
    'Cliente id': customer,
    'Cliente name': customers[customer].name,
    'Cliente telefono': customers[customer].phone,
    ...(place && { Direccion: addressOfPlace(place), ...places[place] }),
    recogerTienda: !place,
    Division: branch,
    'Negocio id': branch,
    sucursal: store.sucursal,
    'Negocio nombre': store.sucursal,
    'Negocio telefono': store.telefono,
    'Negocio direccion': store.direccion,
    'latitude negocio': store.latitude,
    'longitude negocio': store.longitude,
    Subtotal: subtotal,
    Iva: '0',
    Envio: shipping,
    Total: subtotal + Number(shipping),
    Pago: 'efectivo',
    'Payment intent': 'efectivo',
    // Keys as in the cart: the product's code and a suffix.
    Productos: Object.fromEntries(lines.map((line) => [`${line.Codigo}WEKO`, line])),
    'Time pedido': placed,
    Folio: `${placed}100`,
    ...reachStage(stages[0], branch, placed),
  };
}

const fromStore = (Mensaje: string, Time: number) => ({
  [Time]: { Mensaje, Sender: 'adm-centro', Time, Leido: false },
});

/** All times are relative to `now`, so that the demo orders are always recent. */
export function buildOrders(products: Record<string, Product>, now: number) {
  const hoursAgo = (hours: number) => now - hours * HOUR;
  const [recently, lastWeek] = [hoursAgo(2), hoursAgo(7 * 24)];
  const delivery: Omit<Plan, 'placed'> = {
    customer: 'ana',
    branch: '7120',
    place: 'Casa',
    lines: [
      [201, 6],
      [111, 1],
    ],
    shipping: 45,
  };
  const pickup: Plan = {
    customer: 'ana',
    branch: '7120',
    lines: [[111, 1]],
    shipping: '0',
    placed: hoursAgo(24),
  };
  const toLago: Plan = {
    customer: 'bruno',
    branch: '7333',
    place: 'Lago',
    lines: [[111, 2]],
    shipping: 45,
    placed: recently,
  };
  const done = {
    ...order({ ...delivery, placed: lastWeek }, products),
    TimeEnProceso: lastWeek + HOUR / 2,
    TimeEnRuta: lastWeek + HOUR,
    ...reachStage(stages[3], '7120', lastWeek + 2 * HOUR),
    'Repartidor id': 'rep-luis',
    'Repartidor nombre': 'Luis Mora',
  };
  return {
    Pedidos: {
      'demo-entrega': {
        ...order({ ...delivery, placed: recently }, products),
        'Chat usuario restaurante': {
          ...fromStore('Hola Ana, recibimos tu pedido.', recently + 10 * 60_000),
          ...fromStore('¿La leche puede ser de otra marca?', recently + 15 * 60_000),
        },
      },
      'demo-tienda': order(pickup, products),
      'demo-hecho': done,
      'demo-bruno': order(toLago, products),
    },
    'Pedidos Completados': { 'demo-hecho': { ...done, 'Cliente calificacion': '5' } },
    'Calificaciones pendientes': { 'demo-hecho': { Cliente: false } },
  };
}
