import { showCartCount } from '../cart/openCart';
import { icon, pageStyle, row, text, view } from '../components/elements';
import type { Colour } from '../components/look';
import { orderBar, orderBody } from '../components/order';
import { controls } from '../controlIds';
import { on } from '../dsl';
import { followDelivery } from '../orders/detail';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';

const { deliveryOrder } = controls;

const MARK = 28;
const STEP = 40;

interface Stage {
  sign: string;
  label: string;
  time: string;
  /** Id of the coloured mark that appears once the order has reached this stage. */
  reached?: string;
  isFirst?: boolean;
}

const mark = (sign: string, colour: Colour, background: Colour) =>
  view(
    { width: MARK, height: MARK, radius: MARK / 2, background, align: 'center', justify: 'center' },
    icon(sign, { size: 16, color: colour }),
  );

/** The line that connects a stage with the previous one. */
const connector = (background: Colour) =>
  view({
    absolute: { left: MARK / 2 - 1, top: MARK - STEP },
    width: 2,
    height: STEP - MARK,
    background,
  });

const stage = ({ sign, label, time, reached, isFirst }: Stage) =>
  row(
    { height: STEP, justify: 'between' },
    row(
      {},
      view(
        { width: MARK, height: MARK },
        !isFirst && connector('black.100'),
        mark(sign, 'black.500', 'black.100'),
        view(
          { id: reached, isHidden: !isFirst, absolute: { left: 0, top: 0 } },
          !isFirst && connector('primary.500'),
          mark(sign, 'white', 'primary.500'),
        ),
      ),
      text(label, { margin: [0, 0, 0, 12] }),
    ),
    text('-', { id: time, size: 14, color: 'black.600' }),
  );

export const page: PageSource = {
  id: pages.deliveryOrder,
  tag: 'page',
  style: pageStyle(),
  topNavigationBar: orderBar(deliveryOrder),
  events: [on('onLoad', ...showCartCount(deliveryOrder.cart), ...followDelivery)],
  controls: orderBody(
    deliveryOrder,
    followDelivery,
    text('', {
      id: deliveryOrder.stage,
      size: 24,
      bold: true,
      color: 'primary.500',
      maxWidth: '56%',
    }),
    stage({
      sign: 'receipt',
      label: 'Recibido',
      time: deliveryOrder.requested,
      isFirst: true,
    }),
    stage({
      sign: 'inventory_2',
      label: 'En proceso',
      time: deliveryOrder.inProcess,
      reached: deliveryOrder.isInProcess,
    }),
    stage({
      sign: 'local_shipping',
      label: 'En ruta',
      time: deliveryOrder.onRoute,
      reached: deliveryOrder.isOnRoute,
    }),
    stage({
      sign: 'home',
      label: 'Entregado',
      time: deliveryOrder.delivered,
      reached: deliveryOrder.isDelivered,
    }),
  ),
};
