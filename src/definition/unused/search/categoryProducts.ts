import { buildSettings } from '@/shell/buildSettings';

import { concat } from '../../builtInFunctions';
import { itemProduct } from '../../catalogue/branchColumns';
import { readSubcategories } from '../../catalogue/categories';
import { giveRegularPrice, offerLabel } from '../../catalogue/productCard';
import { controls } from '../../controlIds';
import {
  appValue,
  call,
  compute,
  control,
  input,
  item,
  last,
  on,
  result,
  returnValue,
  runCallback,
  template,
  withId,
  type Steps,
  type Value,
} from '../../dsl';
import { pages } from '../../pageIds';
import { processes, type Bodies } from '../../processes';
import { filterText } from '../../search/filters';
import { algolia } from '../../services/algolia';
import {
  closeLoader,
  fillList,
  hide,
  ifEmpty,
  modify,
  openLoader,
  push,
  set,
  show,
  when,
} from '../../steps';
import { titleCase } from '../../texts';

const { categoryProducts } = controls;

/** `known` are the fixed ids of the steps that store the result as values of the page. */
const searchProducts = (
  id: string,
  categoriaFilter: 'CATEGORIA:' | 'GRUPO:',
  categoria: Value,
  known: readonly [products: string, page: string, pages: string],
) => {
  const fill = call(processes.fillSearchList, { Data: result('hits') });
  const keep = [
    withId(known[0], set('Productos', result('hits'))),
    withId(known[1], set('Pagina', result('page'))),
    withId(known[2], set('Paginas totales', result('nbPages'))),
  ];
  return withId(
    id,
    call(
      processes.searchCategory,
      { categoria, categoriaFilter, query: control(categoryProducts.field, 'value') },
      { Resultado: [fill, ...keep], Empty: [fill] },
    ),
  );
};

const searchCategory = searchProducts(
  'func_xdbnB2Z2KkyokzwQexQKpw',
  'CATEGORIA:',
  input('Categoria'),
  ['func_nijpmjvkMAAJMBcbWJCYf6', 'func_n9k5xUkS2WzdWcG6M7TgeA', 'func_dzJpEtTu2odiwhU9PC2f58'],
);
const searchSubcategory = searchProducts(
  'func_wosJ6WDcmbACmz4DW12er2',
  'GRUPO:',
  item('Subcategoria'),
  ['func_2o2Rpug37HY37QTitSAgSi', 'func_6iKUXuB17HfJQWxy2bDRau', 'func_id1WkKQ1yEBBsm1xbjxCqV'],
);

export const showCategory = withId(
  'func_gFLoVwXAdjxsvQ4nzXDTe5',
  ifEmpty(
    input('Categoria'),
    [
      modify(categoryProducts.field, 'focus', true),
      modify(categoryProducts.header, 'text', 'Todos'),
    ],
    [
      searchCategory,
      concat({ value1: 'Todos > ', value2: input('Categoria') }),
      modify(categoryProducts.header, 'text', last()),
    ],
  ),
);

export const searchInCategory: Steps = [openLoader(), searchCategory];

export const showSubcategoriesOfPage: Steps = [
  readSubcategories(input('Categoria'), {
    successProcess: [
      fillList(
        result(),
        {
          page: pages.categoryProducts,
          list: categoryProducts.subcategoryList,
          horizontal: true,
          controls: {
            [categoryProducts.subcategoryName]: { props: { text: item('Subcategoria') } },
            [categoryProducts.subcategory]: {
              events: [on('onPress', openLoader(), searchSubcategory)],
            },
          },
        },
        [show(categoryProducts.subcategoryList)],
      ),
    ],
    onNoData: [hide(categoryProducts.subcategoryList)],
  }),
];

const whenInStock = when(
  itemProduct.inBranch('EXISTENCIA'),
  '>',
  '0',
  [returnValue(true)],
  [returnValue(false)],
);

const productCard = {
  [categoryProducts.item]: {
    props: { isHidden: false },
    events: [on('onPress', push(pages.product, { Data: item(), ProductoID: item('objectID') }))],
  },
  [categoryProducts.itemName]: { props: { text: titleCase(item('DESCRIPCION')) } },
  [categoryProducts.itemCategory]: { props: { text: item('CATEGORIAAPP') } },
  [categoryProducts.itemPrice]: { props: { text: compute(giveRegularPrice('PRECIO')) } },
  [categoryProducts.itemPicture]: { props: { backgroundImage: item('IMAGE') } },
  [categoryProducts.itemSecondPicture]: { props: { backgroundImage: item('URLS256') } },
  [categoryProducts.itemOffer]: { events: [on('onLoad', ...offerLabel(itemProduct))] },
  [categoryProducts.itemSoldOut]: { props: { isHidden: compute(whenInStock) } },
};

/** Limits a search to products in stock, including those without a price. */
const inStock = template('EXISTENCIA_${sucursal}>0', { sucursal: appValue('sucursal') });

export const bodies: Bodies = {
  searchCategory: [
    algolia.search(
      {
        indexName: buildSettings.productIndex,
        query: input('query'),
        'page to retrive': input('pagina'),
        filters: compute(
          ifEmpty(
            input('categoria'),
            [returnValue(inStock)],
            [
              returnValue(
                template('${attribute}${category} AND ${inStock}', {
                  attribute: input('categoriaFilter'),
                  category: filterText(input('categoria')),
                  inStock,
                }),
              ),
            ],
          ),
        ),
      },
      {
        success: [runCallback('Resultado', result('result'))],
        error: [runCallback('Empty', result())],
      },
    ),
  ],

  fillSearchList: [
    when(
      input('Data' as string, 'length'), // `Data` is a list here, not a product
      '>',
      '0',
      [
        show(categoryProducts.products),
        hide(categoryProducts.empty),
        fillList(
          input('Data'),
          {
            page: pages.categoryProducts,
            list: categoryProducts.products,
            columns: 2,
            controls: productCard,
          },
          [show(categoryProducts.products)],
        ),
      ],
      [hide(categoryProducts.products), show(categoryProducts.empty)],
    ),
    closeLoader(),
  ],
};
