import { button, pageStyle, topBarWithOnBack } from '../components/elements';
import { emptyPage } from '../components/emptyStates';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { replace } from '../steps';

/** Opens the home page, also from the back button: there is no other page to go back to. */
const goShopping = [replace(pages.home, { reload: true })];

export const page: PageSource = {
  id: pages.emptyCart,
  tag: 'page',
  style: pageStyle(),
  topNavigationBar: topBarWithOnBack(goShopping, 'Mi carrito'),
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
