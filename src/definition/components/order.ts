import { askForHelp } from '../branches/branchHelp';
import { openCart } from '../cart/openCart';
import { controls } from '../controlIds';
import { on, run, type Steps } from '../dsl';
import { openOrderChat, orderAgain } from '../orders/detail';
import type { ControlSource } from '../pageSource';
import { openLoader } from '../steps';

import {
  bottomBar,
  button,
  iconButton,
  list,
  row,
  scroll,
  secondaryButton,
  text,
  topBar,
  view,
} from './elements';
import { failureView, waitingView } from './pageData';
import { amount } from './totals';

type OrderControls = Omit<typeof controls.pickupOrder, 'address'>;

const small = { size: 14, color: 'black.600' } as const;

/** Links to the cart, because "order again" puts the products there. */
export const orderBar = ({ cart, chat }: OrderControls) =>
  topBar(
    'Tu pedido',
    iconButton('chat', { id: chat, events: [on('onPress', ...openOrderChat)] }),
    iconButton('shopping_cart', { id: cart, events: [on('onPress', ...openCart())] }),
  );

const line = (ids: OrderControls) =>
  view(
    { id: ids.productItem, height: 48, heightAuto: true, padding: [10, 84, 10, 0] },
    row(
      {},
      view(
        {
          height: 28,
          radius: 14,
          padding: [0, 10],
          background: 'black.100',
          justify: 'center',
        },
        text('', { id: ids.productQuantity, size: 14, bold: true }),
      ),
      text('', {
        id: ids.productName,
        numberOfLines: 2,
        maxWidth: '72%',
        margin: [0, 0, 0, 12],
      }),
    ),
    row(
      { absolute: { top: 0, right: 0, bottom: 0 } },
      text('', { id: ids.productPrice, bold: true }),
    ),
  );

const map = (id: string): ControlSource => ({
  id,
  tag: 'map',
  centerMarkers: true,
  style: { width: { unit: '%', value: 100 }, height: { unit: 'px', value: 216 } },
});

/** Map, details and products of an order, with buttons to get help and to order again. */
export const orderBody = (
  ids: OrderControls,
  follow: Steps,
  heading: ControlSource,
  ...more: ControlSource[]
): ControlSource[] => [
  waitingView(ids.waiting, 'receipt_long', 'Buscando tu pedido…'),
  failureView(ids.failed, follow.map(run)),
  view(
    { id: ids.content, isHidden: true, absolute: { left: 0, top: 0, right: 0, bottom: 0 } },
    scroll(
      { absolute: { left: 0, top: 0, right: 0, bottom: 84 } },
      map(ids.map),
      view(
        { padding: [20, 16] },
        row(
          { justify: 'between', align: 'end' },
          heading,
          text('', { id: ids.total, size: 24, bold: true }),
        ),
        row(
          { justify: 'between', margin: [4, 0, 2, 0] },
          text('', { id: ids.branch, numberOfLines: 1, maxWidth: '76%', ...small }),
          text('', { id: ids.payment, ...small }),
        ),
        row(
          { margin: [0, 0, 12, 0] },
          text('Folio ', small),
          text('', { id: ids.folio, ...small }),
        ),
        ...more,
        view({ height: 1, background: 'black.100', margin: [12, 0, 8, 0] }),
        // grows with its items, because the whole page scrolls
        list({ id: ids.products, width: '100%', heightAuto: true }, line(ids)),
        view({ height: 1, background: 'black.100', margin: [8, 0, 16, 0] }),
        amount('Envío', ids.shipping),
      ),
    ),
    bottomBar(
      secondaryButton('Ayuda', {
        width: '36%',
        onPress: [openLoader(), askForHelp],
      }),
      button('Volver a pedir', { width: '61%', onPress: orderAgain }),
    ),
  ),
];
