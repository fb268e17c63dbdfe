import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { replace } from '../steps';

import { emptyState } from './emptyStates';
import { button, leavingBar, foot, pageStyle } from './pieces';

/** No page lies beneath this one, so both ways lead home. */
const goShopping = [replace(pages.home, { reload: true })];

export const page: PageSource = {
  id: pages.emptyCart,
  tag: 'page',
  style: pageStyle(),
  topNavigationBar: leavingBar(goShopping, 'Mi carrito'),
  controls: [
    emptyState({
      art: 'emptyCart',
      title: 'Tu carrito está vacío',
      hint: 'Agrega productos y los verás aquí.',
    }),
    foot(button('Ir a comprar', { onPress: goShopping })),
  ],
};
