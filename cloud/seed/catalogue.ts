import { pictureSlug } from '../pictures';

import { branches } from './branches';
import { greengrocery } from './crops';
import { codeOf, inDatabase } from './products';
import type { Product } from './products';

const CATEGORIES = [
  'LACTEOS',
  'FRUTAS Y VERDURAS',
  'SALCHICHONERIA',
  'ABARROTES',
  'BEBIDAS',
  "BEBE'S",
  'MASCOTAS',
];
const BANNERS = ['LACTEOS', 'BEBIDAS', "BEBE'S", 'ABARROTES', 'MASCOTAS'];

const codesOf = (isSoldOut: boolean) =>
  greengrocery.filter(({ stock }) => !stock === isSoldOut).map(({ code }) => code);
const [soldOut, fresh] = [codesOf(true), codesOf(false)];

/** The sections of the home page, from top to bottom. */
const sections: [key: string, title: string, codes: number[]][] = [
  ['SEC1', 'Ofertas de la semana', [104, 105, 106, 107]],
  ['SEC2', 'Frescos', [...soldOut, 101, 102, 103, ...fresh.slice(0, 9)]],
  ['SEC3', 'Lácteos', [108, 201, 202, 203, 204]],
  ['SEC4', 'Para tu mascota', [110, 112]],
];
/** Highlights of the categories page. Each has a single price for all branches. */
const highlights: [category: string, codes: [number, number]][] = [
  ['MASCOTAS', [110, 109]],
  ['BEBIDAS', [107, 104]],
  ['HOGAR', [105, 109]],
  ['LACTEOS', [101, 108]],
  ['ABARROTES P DESAYUNO', [104, 201]],
];

const keyed = <T>(items: readonly T[], entry: (item: T, position: number) => [string, unknown]) =>
  Object.fromEntries(items.map(entry));

const picture = (pictures: string, kind: string, name: string) =>
  `${pictures}/${kind}-${pictureSlug(name)}.png`;

function subcategories(products: Record<string, Product>) {
  const pairs = new Map(
    Object.values(products).map(({ CATEGORIA, GRUPO }) => [GRUPO, { CATEGORIA, GRUPO }]),
  );
  pairs.delete(undefined);
  return keyed([...pairs.values()], ({ CATEGORIA, GRUPO }) => [
    `sub-${GRUPO!.toLowerCase()}`,
    { Categoria: CATEGORIA, Subcategoria: GRUPO },
  ]);
}

export function buildCatalogue(products: Record<string, Product>, pictures: string) {
  const one = (code: number) => products[codeOf(code)]!;
  return {
    Productos: keyed(Object.values(products), (product) => [product.CODIGO, inDatabase(product)]),
    Seccion_uno: keyed(sections, ([key, Nombre, codes]) => [
      key,
      {
        Nombre,
        Productos: keyed(codes, (code, position) => [
          `entrada-${100 + position}`,
          { Data: one(code) },
        ]),
      },
    ]),
    BannerDivision: {
      root: Object.assign(
        {},
        ...BANNERS.map((category, position) => ({
          [`Banner${position + 1}`]: picture(pictures, 'banner', category),
          [`BannerID${position + 1}`]: category,
          [`Tipo${position + 1}`]: 'CATEGORIA',
        })),
      ) as object,
    },
    'Categorias Update': keyed(CATEGORIES, (Nombre, position) => [
      `cat-${position + 1}`,
      { Nombre, Imagen: picture(pictures, 'categoria', Nombre) },
    ]),
    Subcategorias: subcategories(products),
    'Productos por categoria': keyed(highlights, ([category, codes]) => [
      category,
      {
        Productos: keyed(codes, (code) => {
          const { DESCRIPCION: Nombre, URLS256: Imagen, PRECIO_7120, PRECIO_7125 } = one(code);
          return [codeOf(code), { Nombre, Imagen, Precio: PRECIO_7120 || PRECIO_7125 }];
        }),
      },
    ]),
    Solicitud: keyed(Object.values(branches), ({ division, sucursal }) => [
      division,
      { 'Nombre negocio': sucursal, Logotipo: `${pictures}/logo.png` },
    ]),
  };
}
