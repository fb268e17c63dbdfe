import { readSubcategories, whenCategoriesCome } from '../catalogue/categories';
import { controls } from '../controlIds';
import { appValue, control, item, on, result, withId, type Steps, type Value } from '../dsl';
import { recordId } from '../ids';
import { pages } from '../pageIds';
import { fillList, hide, modify, set, show, when } from '../steps';

import { MISSING_CHIPS, startSearch, typedText } from './startSearch';

const { search } = controls;

const fillCategoryChips = withId(
  recordId('categories of the search'),
  fillChips(
    appValue('categorias'),
    item('Nombre'),
    [
      withId('func_13n7ScriSHU8utCrAnmY61', set('CATEGORIA', item('Nombre'))),
      withId('func_7HzZaZNRmUUFeAwKhLwskg', set('categoria_activa', true)),
      set('TIPO_CATEGORIA', 'CATEGORIAAPP'),
      ...searchIn(item('Nombre')),
      showSubcategories(),
    ],
    'Nombre',
  ),
);
/** Shows the categories once they are known: the home page may still be loading them. */
export const showCategoryChips = withId(
  recordId('categories of the search, once they are known'),
  whenCategoriesCome([fillCategoryChips]),
);
export const showMissingChips = withId(
  MISSING_CHIPS,
  // this flag stays set until the list is filled for the first time
  when(control(search.categoryList, 'isDynamicLoadingEnabled'), '==', true, [showCategoryChips]),
);

function showSubcategories() {
  return readSubcategories(item('Nombre'), {
    successProcess: [
      fillChips(result(), item('Subcategoria'), [
        withId('func_58KEoKaaPkrSaJbw7beCa', set('CATEGORIA', item('Subcategoria'))),
        withId('func_cKYpEGdGcXeketXrWuAovx', set('TIPO_CATEGORIA', 'GRUPO')),
        ...searchIn(item('Subcategoria')),
      ]),
    ],
  });
}

/** Fills the row of chips with all categories, or with the subcategories of the chosen one. */
function fillChips(data: Value, name: Value, onPress: Steps, orderBy?: string) {
  return fillList(data, {
    page: pages.search,
    list: search.categoryList,
    horizontal: true,
    orderBy,
    controls: {
      [search.categoryName]: { props: { text: name } },
      [search.categoryItem]: { events: [on('onPress', ...onPress)] },
    },
  });
}

function searchIn(category: Value): Steps {
  return [
    modify(search.category, 'text', category),
    show(search.allCategories),
    ...startSearch(typedText),
  ];
}

export const showNoCategory: Steps = [
  withId(
    'func_nx8rmysCJZWmJZGV3synqC',
    modify(search.category, 'text', 'Por todas las categorias'),
    'CATEGORIA',
  ),
  hide(search.allCategories),
];

/** Removes the category filter, and searches the whole shop. */
export const searchAllCategories: Steps = [
  withId('func_gJgdB3hJRYn7VrQ16Nr7Sq', set('categoria_activa', false)),
  set('TIPO_CATEGORIA', ''),
  ...showNoCategory,
  showCategoryChips,
  ...startSearch(typedText),
];
