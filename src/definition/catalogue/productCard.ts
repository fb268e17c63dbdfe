import { concat } from '../builtInFunctions';
import {
  appValue,
  call,
  compute,
  item,
  out,
  result,
  returnValue,
  self,
  template,
  withId,
  type Steps,
} from '../dsl';
import { processes } from '../processes';
import { hide, modify, show, when } from '../steps';
import { money } from '../texts';

import type { Product } from './branchColumns';
import { CLUB_BONUS } from './offers.script';

const ifOffer = ({ record }: Product, onPrice: Steps, onEmpty: Steps) =>
  call(processes.offerPrice, { Producto: record }, { onPrice, onEmpty });

export const hiddenWithoutOffer = (product: Product) =>
  compute(ifOffer(product, [returnValue(false)], [returnValue(true)]));
export const hiddenWithOffer = (product: Product) =>
  compute(ifOffer(product, [returnValue(true)], [returnValue(false)]));

/** The offer price after `prefix`, or for a club bonus a text such as "Bonificación: $5.00". */
const offerAmount = (product: Product, prefix = '') =>
  template('${label}${amount}', {
    label: compute(
      when(
        product.inBranch('TIPOOFERTA'),
        '==',
        CLUB_BONUS,
        [returnValue('Bonificación: ')],
        [returnValue(prefix)],
      ),
    ),
    amount: money(product.inBranch('PRECIOOFERTA')),
  });

export const offerText = (product: Product) =>
  compute(ifOffer(product, [returnValue(offerAmount(product))], [returnValue('')]));

export const writeOffer = (product: Product, target: string) =>
  modify(target, 'text', offerAmount(product));

/** For a label's `onLoad`: shows the offer in the label, or hides the label if there is none. */
export const offerLabel = (product: Product): Steps => [
  ifOffer(product, [show(), modify(self, 'text', offerAmount(product, 'Oferta: '))], [hide()]),
];

export const ribbonPicture = ({ record }: Product) =>
  compute(call(processes.ribbon, { producto: record }, { onRibbon: [returnValue(result())] }));

/** Returns the regular price, even if the product is sold out. */
export const giveRegularPrice = (attribute: 'PRECIO' | 'Data.PRECIO') =>
  call(
    processes.branchColumn,
    { Atributo: attribute },
    {
      onConcatenado: [returnValue(money(item(result())))],
    },
  );

const branchColumn = (id: string, name: 'EXISTENCIA' | 'PRECIO') =>
  withId(id, concat({ value1: `${name}_`, value2: appValue('sucursal') }), `${name}_DIVISION`);

const priceInStock = (stock: string, price: string, answer: string) =>
  compute(
    branchColumn(stock, 'EXISTENCIA'),
    branchColumn(price, 'PRECIO'),
    withId(
      answer,
      when(
        item(out(stock)),
        '>',
        '0',
        [returnValue(money(item(out(price))))],
        [returnValue('SIN STOCK')],
      ),
    ),
  );

/** The regular price, or "SIN STOCK" if the product is sold out. */
export const stockPrice = priceInStock(
  'func_3SxEgz4tZmRvahPH6vjWy6',
  'func_4z63GST9tSy35GC3D4K8as',
  'func_4iw7Sx4BFcH93Uk4tU7wDM',
);
/** The regular price to show next to an offer, or "SIN STOCK" if the product is sold out. */
export const formerPrice = priceInStock(
  'func_5neJWNuGD6PBjyrGJyvWRQ',
  'func_u8CEfC7sqiazFdD86A3yrz',
  'func_5jPaRwtuP7uUfZ1ym7wYK',
);
