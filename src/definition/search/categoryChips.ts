import { app, item, on, result, run, type Steps, type Value } from '../author';
import { readSubcategories } from '../catalogue/categories';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import { fillList, hide, modify, set, show } from '../steps';

import { startSearch, typedText } from './startSearch';

const { search } = controls;

/** The row of the search page, which shows categories or the parts of the chosen one. */
const fillChips = (data: Value, name: Value, onPress: Steps, orderBy?: string) =>
  fillList(data, {
    page: pages.search,
    list: search.categoryList,
    horizontal: true,
    orderBy,
    controls: {
      [search.categoryName]: { props: { text: name } },
      [search.categoryItem]: { events: [on('onPress', ...onPress)] },
    },
  });

const searchIn = (category: Value): Steps => [
  modify(search.category, 'text', category),
  show(search.allCategories),
  ...startSearch(typedText),
];

const showSubcategories = readSubcategories(item('Nombre'), {
  successProcess: [
    fillChips(result(), item('Subcategoria'), [
      run('func_58KEoKaaPkrSaJbw7beCa'), // CATEGORIA
      run('func_cKYpEGdGcXeketXrWuAovx'), // TIPO_CATEGORIA
      ...searchIn(item('Subcategoria')),
    ]),
  ],
});

export const showCategoryChips = fillChips(
  app('categorias'),
  item('Nombre'),
  [
    run('func_13n7ScriSHU8utCrAnmY61'), // CATEGORIA
    run('func_7HzZaZNRmUUFeAwKhLwskg'), // categoria_activa
    set('TIPO_CATEGORIA', 'CATEGORIAAPP'),
    ...searchIn(item('Nombre')),
    showSubcategories,
  ],
  'Nombre',
);

export const showNoCategory: Steps = [
  run('func_nx8rmysCJZWmJZGV3synqC'),
  hide(search.allCategories),
];

/** The way back from one category to the whole shop. */
export const searchAllCategories: Steps = [
  run('func_gJgdB3hJRYn7VrQ16Nr7Sq'), // categoria_activa
  set('TIPO_CATEGORIA', ''),
  ...showNoCategory,
  showCategoryChips,
  ...startSearch(typedText),
];
