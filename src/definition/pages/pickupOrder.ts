import { showCartCount } from '../cart/openCart';
import { heading, icon, pageStyle, text, tile, view } from '../components/elements';
import { orderBar, orderBody } from '../components/order';
import { controls } from '../controlIds';
import { input, on } from '../dsl';
import { followPickup } from '../orders/detail';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { push } from '../steps';

const { pickupOrder } = controls;

export const page: PageSource = {
  id: pages.pickupOrder,
  tag: 'page',
  style: pageStyle(),
  topNavigationBar: orderBar(pickupOrder),
  events: [on('onLoad', ...showCartCount(pickupOrder.cart), ...followPickup)],
  controls: orderBody(
    pickupOrder,
    followPickup,
    heading('Recoge en tienda', { size: 24, color: 'primary.500', maxWidth: '56%' }),
    view(
      {
        height: 72,
        padding: [0, 32, 0, 60],
        justify: 'center',
        events: [on('onPress', push(pages.business, { 'Negocio id': input('Negocio id') }))],
      },
      view({ absolute: { left: 0, top: 14 } }, tile('storefront')),
      text('Te esperamos en', { size: 14, color: 'black.600', margin: [0, 0, 2, 0] }),
      text('', { id: pickupOrder.address, bold: true, numberOfLines: 2 }),
      icon('chevron_right', { color: 'black.500', absolute: { right: 0, top: 24 } }),
    ),
  ),
};
