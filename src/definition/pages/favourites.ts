import { openCart, showCartCount } from '../cart/openCart';
import { showFavourites } from '../catalogue/favourites';
import {
  button,
  iconButton,
  list,
  menuBar,
  pageStyle,
  productGround,
  text,
  view,
} from '../components/elements';
import { emptyPage } from '../components/emptyStates';
import { failureView } from '../components/pageData';
import { controls } from '../controlIds';
import { on, run } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { replace } from '../steps';

const { favourites } = controls;

const THUMBNAIL = { absolute: { left: 28, top: 24 }, width: 80, height: 80, radius: 14 } as const;

export const page: PageSource = {
  id: pages.favourites,
  tag: 'page',
  style: pageStyle('black.50'),
  events: [on('onLoad', ...showFavourites, ...showCartCount(favourites.cart))],
  ...menuBar(
    'Favoritos',
    iconButton('shopping_cart', {
      id: favourites.cart,
      events: [on('onPress', ...openCart('Favoritos'))],
    }),
  ),
  controls: [
    failureView(favourites.failed, showFavourites.map(run)),
    list(
      { id: favourites.list, width: '100%', height: '100%', padding: [4, 0] },
      view(
        { height: 116, padding: [12, 16, 0, 16] },
        view(
          {
            id: favourites.item,
            height: 104,
            radius: 20,
            padding: [0, 60, 0, 106],
            justify: 'center',
            background: 'white',
            shadow: 'card',
          },
          text('', { id: favourites.itemName, bold: true, numberOfLines: 2 }),
          text('', {
            id: favourites.itemCategory,
            size: 14,
            color: 'black.600',
            numberOfLines: 1,
            margin: [4, 0, 0, 0],
          }),
        ),
        productGround(THUMBNAIL),
        view({ id: favourites.itemPicture, ...THUMBNAIL }),
        iconButton('favorite', {
          id: favourites.remove,
          isGuarded: true,
          color: 'primary.500',
          absolute: { right: 24, top: 40 },
        }),
      ),
    ),
    emptyPage(
      {
        id: favourites.empty,
        isHidden: true,
        art: 'noFavourites',
        title: 'Aún no tienes favoritos',
        hint: 'Toca el corazón de un producto y lo verás aquí.',
      },
      button('Ir a comprar', { onPress: [replace(pages.home, { reload: true })] }),
    ),
  ],
};
