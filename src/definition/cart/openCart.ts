import { getDataLocal, globalFormatter, isLoggedIn } from '../builtInFunctions';
import { call, dbPath, last, result, runCallback, type Steps } from '../dsl';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { modify, push, replace } from '../steps';

import { CART } from './quantity';

/** Runs when a cart icon is pressed. `from` has no effect: the cart page ignores it. */
export const openCart = (from?: 'Categorias' | 'Favoritos'): Steps => [
  isLoggedIn(
    {},
    {
      isNotLoggedIn: [push(pages.signIn)],
      isLoggedIn: [
        getDataLocal(
          { pathOnLS: dbPath([CART]), isRealTime: false },
          {
            onNoData: [replace(pages.emptyCart)],
            successProcess: [push(pages.cart, from && { de_donde_viene: from })],
          },
        ),
      ],
    },
  ),
];

/** Keeps the badge of a cart icon up to date while its page is open. */
export const showCartCount = (icon: string): Steps => [
  call(processes.cartCount, {}, { Cantidad: [modify(icon, 'badgeText', result())] }),
];

export const bodies: Bodies = {
  cartCount: [
    getDataLocal(
      { pathOnLS: dbPath([CART]), isRealTime: true },
      {
        onNoData: [runCallback('Cantidad', '0')],
        successProcess: [
          globalFormatter({
            originData: result(),
            originType: 'object',
            targetType: 'arrayWithId',
          }),
          runCallback('Cantidad', last('length')),
        ],
      },
    ),
  ],
};
