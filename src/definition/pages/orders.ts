import {
  button,
  card,
  list,
  menuBar,
  pageStyle,
  row,
  text,
  tile,
  view,
  withMinHeight,
} from '../components/elements';
import { emptyPage } from '../components/emptyStates';
import { failureView } from '../components/pageData';
import { controls } from '../controlIds';
import { on, run } from '../dsl';
import { showOrders, tellOpening } from '../orders/list';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { replace } from '../steps';

const { date, empty, isNew, item, list: orders, number, total } = controls.orders;

const order = view(
  { height: 108, heightAuto: true, padding: [12, 16, 0, 16] },
  card(
    { id: item, margin: 0, padding: [22, 16, 22, 76] },
    view({ absolute: { left: 16, top: 26 } }, tile('receipt_long')),
    view(
      {
        id: isNew,
        isHidden: true,
        absolute: { right: 16, top: -10 },
        padding: [3, 12],
        radius: 12,
        background: 'primary.500',
      },
      text('Nuevo', { size: 12, bold: true, color: 'white' }),
    ),
    withMinHeight(
      52,
      text('', { id: number, bold: true }),
      row(
        { justify: 'between', align: 'end', margin: [6, 0, 0, 0] },
        text('', { id: date, size: 14, color: 'black.600' }),
        text('', { id: total, size: 18, bold: true }),
      ),
    ),
  ),
);

export const page: PageSource = {
  id: pages.orders,
  tag: 'page',
  style: pageStyle('black.50'),
  ...menuBar('Mis pedidos'),
  events: [on('onLoad', ...showOrders), on('onFirstLoad', tellOpening)],
  controls: [
    failureView(controls.orders.failed, showOrders.map(run)),
    list({ id: orders, width: '100%', height: '100%', padding: [4, 0] }, order),
    emptyPage(
      {
        id: empty,
        isHidden: true,
        art: 'emptyCart',
        title: 'Aún no tienes pedidos',
        hint: 'Cuando hagas uno, aquí podrás seguirlo.',
      },
      button('Ir a comprar', { onPress: [replace(pages.home, { reload: true })] }),
    ),
  ],
};
