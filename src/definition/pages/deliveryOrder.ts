import { on } from '../author';
import { showCartCount } from '../cart/openCart';
import { controls } from '../controlIds';
import { followDelivery } from '../orders/detail';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { icon, pageStyle, row, text, view } from '../pieces/elements';
import { orderBar, orderBody } from '../pieces/order';

const { deliveryOrder } = controls;

const stage = (name: string, label: string, time: string, isLast = false) =>
  row(
    { height: 40, justify: 'between' },
    row(
      {},
      view(
        {
          width: 28,
          height: 28,
          radius: 14,
          background: 'primary.50',
          align: 'center',
          justify: 'center',
        },
        icon(name, { size: 16, color: 'primary.500' }),
      ),
      text(label, { margin: [0, 0, 0, 12] }),
    ),
    text('-', { id: time, size: 14, color: 'black.600' }),
    !isLast &&
      view({ absolute: { left: 13, top: 34 }, width: 2, height: 12, background: 'primary.100' }),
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
    stage('receipt', 'Recibido', deliveryOrder.requested),
    stage('inventory_2', 'En proceso', deliveryOrder.inProcess),
    stage('local_shipping', 'En ruta', deliveryOrder.onRoute),
    stage('home', 'Entregado', deliveryOrder.delivered, true),
  ),
};
