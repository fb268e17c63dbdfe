import type { BranchCode } from './branches';
import { greengrocery } from './crops';

type Amount = number | string;
/** How one branch sells a product. `piece` is the price per piece of a product sold by weight. */
interface Sale {
  price: number;
  stock: Amount;
  piece?: number;
  offer?: { price: number; type: number; until?: number };
}
type Row = [
  code: number,
  description: string,
  category: string,
  group: string | undefined,
  unit: 'KG' | 'PZ',
  sales: [Sale, Sale, Sale],
];

const OFFERS_BEGIN = Date.UTC(2020, 0, 1);
const OFFERS_END = Date.UTC(2100, 0, 1);
const BONUS_ON_CLUB_CARD = 103;
const BRANCHES: BranchCode[] = ['7120', '7125', '7333'];

const sale = (price: number, stock: Amount, more: Partial<Sale> = {}): Sale => ({
  price,
  stock,
  ...more,
});
const everywhere = (one: Sale): [Sale, Sale, Sale] => [one, one, one];

const rows: Row[] = [
  [101, 'QUESO OAXACA', 'LACTEOS', 'QUESOS', 'KG', [sale(150, 5), sale(155, 2), sale(149, 0)]],
  [
    102,
    'AGUACATE HASS',
    'FRUTAS Y VERDURAS',
    'FRUTAS',
    'KG',
    [sale(80, 10, { piece: 12 }), sale(82, 10), sale(79, '10')],
  ],
  [
    103,
    'JAMON DE PAVO',
    'SALCHICHONERIA',
    'JAMONES',
    'KG',
    [sale(130, 0.3), sale(130, 4), sale(130, 4)],
  ],
  [
    104,
    'CAFE MOLIDO 400 G',
    'ABARROTES',
    'CAFE',
    'PZ',
    [sale(120, 15, { offer: { price: 99, type: 101 } }), sale(118, 15), sale(120, 0)],
  ],
  [
    105,
    'ACEITE VEGETAL 900 ML',
    'ABARROTES',
    'DESPENSA',
    'PZ',
    [sale(45, 20, { offer: { price: 5, type: BONUS_ON_CLUB_CARD } }), sale(46, 20), sale(45, 20)],
  ],
  [
    106,
    'ARROZ 1 KG',
    'ABARROTES',
    'DESPENSA',
    'PZ',
    [
      sale(32, 50, { offer: { price: 25, type: 101, until: Date.UTC(2021, 11, 31) } }),
      sale(32, 50),
      sale(32, 50),
    ],
  ],
  [
    107,
    'REFRESCO COLA 2 L',
    'BEBIDAS',
    'REFRESCOS',
    'PZ',
    [sale(30, 0), sale(31, 24), sale(30, 6)],
  ],
  // A name with "/" and ".", which database keys cannot contain.
  [
    108,
    'LECHE DESLACTOSADA 1/2 L.',
    'LACTEOS',
    'LECHES',
    'PZ',
    [sale(14, 20), sale(15, 20), sale(14, 20)],
  ],
  [109, 'JABON NEUTRO', "BEBE'S", 'HIGIENE', 'PZ', everywhere(sale(40, 9))],
  [110, 'CROQUETAS 2 KG', 'MASCOTAS', undefined, 'PZ', [sale(0, 10), sale(95, 10), sale(95, 10)]],
  [111, 'DESPENSA BASICA', 'ABARROTES', 'DESPENSA', 'PZ', everywhere(sale(150, 20))],
  [112, 'ALIMENTO PARA GATO 1 KG', 'MASCOTAS', undefined, 'PZ', everywhere(sale(89, 12))],
  ...[...'ABCDEFGHIJKL'].map((brand, position): Row => [
    201 + position,
    `LECHE ENTERA 1 L ${brand}`,
    'LACTEOS',
    'LECHES',
    'PZ',
    [sale(25, 40), sale(27.5, 40), sale(24, 40)],
  ]),
  ...greengrocery.map(({ code, description, group, unit, price, stock }): Row => [
    code,
    description,
    'FRUTAS Y VERDURAS',
    group,
    unit,
    everywhere(sale(price, stock)),
  ]),
];

const columns = (branch: BranchCode, { price, stock, piece, offer }: Sale) => ({
  [`PRECIO_${branch}`]: price,
  [`EXISTENCIA_${branch}`]: stock,
  ...(piece && { [`PRECIO_PIEZA_${branch}`]: piece }),
  ...(offer && {
    [`PRECIOOFERTA_${branch}`]: offer.price,
    [`OFERTA_${branch}`]: offer.type,
    [`INICIOOFERTA_${branch}`]: OFFERS_BEGIN,
    [`FINOFERTA_${branch}`]: offer.until ?? OFFERS_END,
  }),
});

export const codeOf = (short: number) => `750000000${short}`;

export interface Product {
  objectID: string;
  CODIGO: string;
  DESCRIPCION: string;
  CATEGORIA: string;
  CATEGORIAAPP: string;
  GRUPO?: string;
  UNIDAD: string;
  URLS256: string;
  [column: string]: string | number | undefined;
}

function product(
  [short, description, category, group, unit, sales]: Row,
  pictures: string,
): Product {
  const code = codeOf(short);
  const picture = `${pictures}/producto-${code}.png`;
  return {
    objectID: code,
    CODIGO: code,
    DESCRIPCION: description,
    CATEGORIA: category,
    CATEGORIAAPP: category,
    ...(group && { GRUPO: group }),
    UNIDAD: unit,
    IMAGE: picture,
    URLS128: picture,
    URLS256: picture,
    URLS512: picture,
    ...Object.assign({}, ...sales.map((one, position) => columns(BRANCHES[position]!, one))),
  };
}

/** All products by code. `pictures` is the base URL of their pictures. */
export const buildProducts = (pictures: string): Record<string, Product> =>
  Object.fromEntries(rows.map((row) => [codeOf(row[0]), product(row, pictures)]));

const ONLY_IN_INDEX = /^(objectID|URLS\d+|PRECIO_PIEZA_\d+)$/;
const half = (product: object, isOnlyInIndex: boolean) =>
  Object.fromEntries(
    Object.entries(product).filter(([name]) => ONLY_IN_INDEX.test(name) === isOnlyInIndex),
  );

/** The search index contains all columns of a product, the database only some of them. */
export const inDatabase = (product: Product) => half(product, false);
export const onlyInIndex = (product: Product | undefined) => half(product ?? {}, true);
