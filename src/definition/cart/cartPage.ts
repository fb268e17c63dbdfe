import { confirmationAlert, deleteDataLocal, getDataLocal } from '../builtInFunctions';
import { openByCode } from '../catalogue/openProduct';
import { updateTotals } from '../checkout/totals';
import { controls } from '../controlIds';
import {
  as,
  dbPath,
  input,
  item,
  itemId,
  memberData,
  on,
  out,
  result,
  template,
  withCustomName,
  withId,
  type Steps,
} from '../dsl';
import { pages } from '../pageIds';
import {
  callShow,
  closeLoader,
  endWithToast,
  fillList,
  hide,
  ifEmpty,
  modify,
  push,
  replace,
  show,
  toast,
  when,
  whenOnTop,
} from '../steps';
import { money, withMoney } from '../texts';

import type { Line } from './line';
import { CART } from './quantity';
import { addUpLines } from './subtotal';

const { cart } = controls;

const line = (member: keyof Line) => item(member);

const openLine = openByCode(line('Codigo'), line('CantidadGRPZ'));

export const removeLine = deleteDataLocal(
  { updates: dbPath([CART, itemId]) },
  { successProcess: [toast('Producto eliminado')] },
);

/**
 * Closes the loader only if the cart page is still on top. A long list may finish after the next
 * page has opened, which uses the same loader.
 */
const closeCartLoader = whenOnTop(pages.cart, [closeLoader()]);

const pickupPlace = template('Recoge en ${branch}', { branch: memberData('sucursal nombre') });
/** Opens the addresses or, for pickup, the checkout page, where pickup can be switched off. */
export const choosePlace = when(
  memberData('recogerTienda'),
  '==',
  true,
  [push(pages.checkout)],
  [push(pages.addresses, { cart_process: true })],
);

/** Shows the lines and their sum, and updates them after each change of the cart. */
export const showCart: Steps = [
  as(
    'cart',
    withId(
      'func_1xGLcov45B8Hsiv5tqzNia',
      getDataLocal(
        { pathOnLS: dbPath([CART]), isRealTime: true },
        {
          onNoData: [replace(pages.emptyCart), closeLoader()],
          errorProcess: [closeLoader()],
          successProcess: [
            showLines(),
            ...addUpLines(out('cart'), [
              modify(cart.subtotal, 'text', money(input('Subtotal'))),
              totals(),
              showPlace(),
            ]),
          ],
        },
      ),
      'getCarrito',
    ),
  ),
];

function showLines() {
  return fillList(
    out('cart'),
    {
      page: pages.cart,
      list: cart.list,
      filter: { placeholder: 'Buscar por nombre', property: 'Nombre' },
      controls: {
        [cart.itemName]: { props: { text: line('Nombre') } },
        [cart.itemPicture]: { props: { src: line('Imagen') } },
        [cart.itemPrice]: { props: { text: money(line('Total')) } },
        [cart.itemNote]: { props: { text: line('Comentarios') } },
        [cart.itemQuantity]: { props: { text: line('Cantidad') } },
        [cart.open]: { events: [on('onPress', ...openLine)] },
        [cart.remove]: { events: [on('onPress', removeLine)] },
      },
    },
    [closeCartLoader],
  );
}

function totals() {
  return updateTotals({
    page: pages.cart,
    ids: {
      cost: 'func_wAvbmzwevf1Ew2cDArjHPp',
      total: 'func_8dLJHi72imezWNtnnd8C6b',
      keepCost: 'func_5mdeNpLKSWtr6E6Wj4684H',
      keepTotal: 'func_3TLQ2MApcHWkukZbFWj7EZ',
    },
    clear: [modify(cart.barShipping, 'text', ''), modify(cart.barTotal, 'text', '')],
    show: [
      withId(
        'func_iCTXu4z8AQ3TGh6Piue7Qb',
        withMoney(input('Envio'), [modify(cart.barShipping, 'text', result())]),
        'Envio',
      ),
      withId(
        'func_r8Y19ZPGYyrA3qV9Ks58AQ',
        withMoney(input('Total'), [
          modify(cart.barTotal, 'text', result()),
          // shows the space for the totals again, which `showUnknown` may have hidden
          show(cart.totalsRoom),
          withId('func_M6FkRtxG5Hihpw3zMWWbE', callShow(cart.totals)),
        ]),
        'Total',
      ),
    ],
    showUnknown: [hide(cart.totals), hide(cart.totalsRoom)],
  });
}

/** Shows the delivery address, which explains the shipping cost, or the branch for pickup. */
function showPlace() {
  return when(
    memberData('recogerTienda'),
    '==',
    true,
    [modify(cart.address, 'text', pickupPlace), closeCartLoader],
    [
      withCustomName(
        'Validar dirección',
        ifEmpty(
          memberData('direccion'),
          [modify(cart.address, 'text', 'Agregar una direccion')],
          [modify(cart.address, 'text', memberData('direccion')), closeCartLoader],
        ),
      ),
    ],
  );
}

export const emptyCart: Steps = [
  confirmationAlert(
    { title: '¿Deseas vaciar tu carrito de compras?', acceptText: 'Yes', cancelText: 'No' },
    {
      onAccept: [
        closeLoader(),
        deleteDataLocal(
          { updates: dbPath([CART]) },
          { successProcess: [endWithToast('Carrito vacío')] },
        ),
      ],
    },
  ),
];
