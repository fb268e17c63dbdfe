import { ifBranchOpen } from '../branches/closedBranch';
import { choosePlace, emptyCart, showCart } from '../cart/cartPage';
import { refreshCart } from '../cart/validation';
import {
  button,
  icon,
  iconButton,
  list,
  pageStyle,
  picture,
  productGround,
  row,
  text,
  textButton,
  topBar,
  view,
  withMinHeight,
} from '../components/elements';
import { amount, total, totalsSheet } from '../components/totals';
import { controls } from '../controlIds';
import { on, withId } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { callHide, push } from '../steps';

const { cart } = controls;

const CORNER = 14;
/** Height in px of shipping cost and total, even with large fonts. */
const TOTALS = 90;
/** Minimum height of the list in px: its search field and the start of the first result. */
const LEAST_LIST = 96;

const address = view(
  {
    height: 52,
    padding: [0, 16, 0, 44],
    justify: 'center',
    background: 'primary.50',
    events: [on('onPress', choosePlace)],
  },
  icon('place', { size: 20, color: 'primary.500', absolute: { left: 16, top: 16 } }),
  text('', { id: cart.address, bold: true, numberOfLines: 1 }),
);

const THUMBNAIL = { absolute: { left: 12, top: 14 }, width: 80, height: 80, radius: 14 } as const;
const everywhere = { left: 0, top: 0, right: 0, bottom: 0 };

/** Each row's background hides the round corners of the row above. Only the last row shows them. */
const line = view(
  { id: cart.item, width: '100%', height: 108, heightAuto: true },
  view({
    absolute: { ...everywhere, top: -CORNER },
    radius: [0, 0, CORNER, CORNER],
    background: 'white',
  }),
  view({ absolute: { left: 0, top: 0, right: 0 }, height: 1, background: 'black.100' }),
  view(
    { id: cart.open, padding: [CORNER, 16, CORNER, 106] },
    productGround(THUMBNAIL),
    picture(undefined, { id: cart.itemPicture, ...THUMBNAIL }),
    withMinHeight(
      80,
      view(
        { padding: [0, 32, 4, 0] },
        text('', { id: cart.itemName, numberOfLines: 2 }),
        text('', {
          id: cart.itemNote,
          size: 14,
          color: 'black.600',
          numberOfLines: 1,
          margin: [2, 0, 0, 0],
        }),
      ),
      row(
        { justify: 'between', align: 'end' },
        text('', { id: cart.itemQuantity, color: 'black.600' }),
        text('', { id: cart.itemPrice, size: 18, bold: true }),
      ),
    ),
  ),
  iconButton('delete_outline', {
    id: cart.remove,
    isGuarded: true,
    absolute: { top: 0, right: 2 },
    color: 'black.500',
  }),
);

export const page: PageSource = {
  id: pages.cart,
  tag: 'page',
  showsPrices: true,
  style: pageStyle('black.50'),
  events: [
    on(
      'onLoad',
      withId('func_49m9HCmPycoVrhM1XruzBQ', callHide(controls.cart.totals)),
      // a closed branch has no prices, so refreshing the cart would remove all products
      ifBranchOpen(pages.cart, [refreshCart]),
      ...showCart,
    ),
  ],
  topNavigationBar: topBar(
    'Mi carrito',
    textButton('Vaciar', { padding: [0, 12], onPress: emptyCart }),
  ),
  controls: [
    address,
    // the list, which covers the sums if the keyboard leaves no room for both
    view(
      {
        absolute: { left: 16, top: 68, right: 16, bottom: 214 },
        padding: [0, 0, LEAST_LIST, 0],
        layer: 1,
      },
      view(
        { absolute: everywhere },
        view({ absolute: { ...everywhere, left: -16, right: -16 }, background: 'black.50' }),
        // white background for the list's own search field
        view({
          absolute: { left: 0, top: 0, right: 0 },
          height: 50 + CORNER,
          radius: [20, 20, CORNER, CORNER],
          background: 'white',
        }),
        icon('search', { absolute: { right: 16, top: 14 }, size: 22, color: 'black.500' }),
        list({ id: cart.list, width: '100%', height: '100%' }, line),
      ),
    ),
    totalsSheet(
      amount('Subtotal', cart.subtotal),
      // reserves room for shipping cost and total, so that nothing moves when they appear
      view(
        { id: cart.totalsRoom },
        withMinHeight(
          TOTALS,
          view(
            { id: cart.totals, isHidden: true },
            amount('Envío', cart.barShipping),
            total('Total', cart.barTotal),
          ),
        ),
      ),
      button('Continuar', { margin: [8, 0, 0, 0], onPress: [push(pages.checkout)] }),
    ),
  ],
};
