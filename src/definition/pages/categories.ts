import { openCart, showCartCount } from '../cart/openCart';
import { CATEGORY_HEIGHT, showCategories } from '../catalogue/categories';
import { fillShelves, SHELVES } from '../catalogue/categoryShelves';
import {
  heading,
  iconButton,
  list,
  menuBar,
  pageStyle,
  scroll,
  storePicture,
  text,
  view,
} from '../components/elements';
import { failureView } from '../components/pageData';
import { productRow } from '../components/productRow';
import { controls } from '../controlIds';
import { on, run } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';

const { categories } = controls;

const grid = list(
  { id: categories.list, width: '100%', height: 4 * CATEGORY_HEIGHT, padding: [0, 10] },
  view(
    { height: CATEGORY_HEIGHT, padding: 6 },
    view(
      {
        id: categories.item,
        height: 168,
        radius: 20,
        background: 'primary.50',
        align: 'center',
        justify: 'center',
      },
      storePicture({ id: categories.picture, width: 96, height: 96, radius: 48 }),
      text('', {
        id: categories.name,
        size: 12, // fits "SALCHICHONERIA" even with large fonts
        bold: true,
        textAlign: 'center',
        numberOfLines: 2,
        margin: [12, 0, 0, 0],
      }),
    ),
  ),
);

const shelves = SHELVES.map(({ title, ids }) =>
  view(
    { id: ids.box, isHidden: true },
    heading(title, { margin: [20, 16, 12, 16] }),
    productRow(ids, { side: 120, height: 204 }),
  ),
);

export const page: PageSource = {
  id: pages.categories,
  tag: 'page',
  style: pageStyle(),
  events: [
    on('onLoad', ...showCategories, ...showCartCount(categories.cart)),
    on('onFirstLoad', ...fillShelves),
  ],
  ...menuBar(
    'Categorías',
    iconButton('shopping_cart', {
      id: categories.cart,
      events: [on('onPress', ...openCart('Categorias'))],
    }),
  ),
  controls: [
    scroll(
      {},
      failureView(categories.failed, [...showCategories, ...fillShelves].map(run)),
      grid,
      ...shelves,
      view({ height: 16 }),
    ),
  ],
};
