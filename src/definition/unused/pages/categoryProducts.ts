import { chips } from '../../components/chips';
import { list, pageStyle, text, topBar, view } from '../../components/elements';
import { emptyState } from '../../components/emptyStates';
import { field } from '../../components/field';
import { controls } from '../../controlIds';
import { on } from '../../dsl';
import { pages } from '../../pageIds';
import type { PageSource } from '../../pageSource';
import { hide, modify } from '../../steps';
import {
  searchInCategory,
  showCategory,
  showSubcategoriesOfPage,
} from '../search/categoryProducts';

const { categoryProducts } = controls;

const subcategories = view(
  { height: 56, justify: 'end' },
  chips({
    list: categoryProducts.subcategoryList,
    chip: categoryProducts.subcategory,
    name: categoryProducts.subcategoryName,
  }),
);

const soldOut = view(
  {
    id: categoryProducts.itemSoldOut,
    isHidden: true,
    absolute: { left: 0, right: 0, bottom: 10 },
    align: 'center',
  },
  text('SIN STOCK', {
    size: 13,
    bold: true,
    color: 'white',
    background: 'black.900',
    radius: 8,
    padding: [4, 8],
  }),
);

const product = view(
  {
    id: categoryProducts.item,
    width: '100%',
    height: 280,
    heightAuto: true,
    padding: [0, 6, 16, 6],
  },
  view(
    { id: categoryProducts.itemPicture, height: 160, radius: 20, resizeMode: 'cover' },
    view({
      id: categoryProducts.itemSecondPicture,
      height: 160,
      radius: 20,
      resizeMode: 'cover',
    }),
    soldOut,
  ),
  text('', { id: categoryProducts.itemPrice, size: 18, bold: true, margin: [8, 0, 0, 0] }),
  view(
    { align: 'start' },
    text('', {
      id: categoryProducts.itemOffer,
      size: 14,
      bold: true,
      background: 'secondary.500',
      radius: 8,
      padding: [4, 8],
    }),
  ),
  text('', {
    id: categoryProducts.itemName,
    size: 14,
    color: 'black.700',
    numberOfLines: 2,
    margin: [4, 0, 0, 0],
  }),
  text('', { id: categoryProducts.itemCategory, size: 12, color: 'black.500', numberOfLines: 1 }),
);

/** Nothing opens this page, because categories open the search page instead. */
export const page: PageSource = {
  id: pages.categoryProducts,
  tag: 'page',
  style: pageStyle(),
  events: [
    on('onLoad', ...showSubcategoriesOfPage, showCategory),
    on(
      'onFirstLoad',
      modify(categoryProducts.field, 'value', ''),
      hide(categoryProducts.products),
      hide(categoryProducts.empty),
    ),
  ],
  topNavigationBar: topBar('Productos'),
  controls: [
    field({
      id: categoryProducts.field,
      hint: 'Buscar productos',
      icon: 'search',
      height: 48,
      margin: [4, 16, 0, 16],
      events: [on('onSubmitEditing', ...searchInCategory)],
    }),
    subcategories,
    text('', {
      id: categoryProducts.header,
      size: 20,
      bold: true,
      numberOfLines: 1,
      margin: [16, 16, 0, 16],
    }),
    view(
      { absolute: { left: 10, top: 168, right: 10, bottom: 0 } },
      list({ id: categoryProducts.products, width: '100%', height: '100%' }, product),
      emptyState({
        id: categoryProducts.empty,
        isHidden: true,
        padding: [0, 22],
        top: 32,
        art: 'nothingFound',
        title: 'No encontramos productos',
        hint: 'Prueba con otra palabra o revisa tu conexión.',
      }),
    ),
  ],
};
