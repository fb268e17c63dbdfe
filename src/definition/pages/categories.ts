import { on, run } from '../author';
import { openCart, showCartCount } from '../cart/openCart';
import { showCategories } from '../catalogue/categories';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';

import { failureView } from './pageData';
import { list, menuBar, pageStyle, picture, text, touchIcon, view } from './pieces';

const { categories } = controls;

export const page: PageSource = {
  id: pages.categories,
  tag: 'page',
  sideMenu: true,
  style: pageStyle(),
  events: [on('onLoad', ...showCategories, ...showCartCount(categories.cart))],
  topNavigationBar: menuBar(
    'Categorías',
    touchIcon('shopping_cart', {
      id: categories.cart,
      events: [on('onPress', ...openCart('Categorias'))],
    }),
  ),
  controls: [
    failureView(categories.failed, showCategories.map(run)),
    list(
      { id: categories.list, width: '100%', height: '100%', padding: [0, 10] },
      view(
        { height: 180, padding: 6 },
        view(
          {
            id: categories.item,
            height: 168,
            radius: 20,
            background: 'primary.50',
            align: 'center',
            justify: 'center',
          },
          picture(undefined, { id: categories.picture, width: 96, height: 96, radius: 48 }),
          text('', {
            id: categories.name,
            size: 14,
            bold: true,
            textAlign: 'center',
            numberOfLines: 2,
            margin: [12, 8, 0, 8],
          }),
        ),
      ),
    ),
  ],
};
