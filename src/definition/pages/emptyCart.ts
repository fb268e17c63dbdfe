import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { button, leavingBar, pageStyle } from '../pieces/elements';
import { emptyPage } from '../pieces/emptyStates';
import { replace } from '../steps';

/** This page has replaced all others, so its back button leads home, too. */
const goShopping = [replace(pages.home, { reload: true })];

export const page: PageSource = {
  id: pages.emptyCart,
  tag: 'page',
  style: pageStyle(),
  topNavigationBar: leavingBar(goShopping, 'Mi carrito'),
  controls: [
    emptyPage(
      {
        art: 'emptyCart',
        title: 'Tu carrito está vacío',
        hint: 'Agrega productos y los verás aquí.',
      },
      button('Ir a comprar', { onPress: goShopping }),
    ),
  ],
};
