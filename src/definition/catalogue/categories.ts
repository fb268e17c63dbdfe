import { getDataDB, setAppValue } from '../builtInFunctions';
import { readForPage } from '../components/pageData';
import { controls } from '../controlIds';
import {
  appValue,
  compute,
  dbPath,
  item,
  last,
  on,
  result,
  returnValue,
  type Steps,
  type Value,
} from '../dsl';
import { pages } from '../pageIds';
import { fillList, hide, ifEmpty, modify, push, runScript, show } from '../steps';

const { categories, home } = controls;

/** Opens the search page for one category, without the sheet of recent searches. */
export const openCategory = (type: 'CATEGORIA' | 'CATEGORIAAPP', category: Value) =>
  push(pages.search, {
    CATEGORIA: category,
    TIPO_CATEGORIA: type,
    categoria_activa: true,
    viene_de_banner: true,
  });

const categoryCard = (card: { item: string; picture: string; name: string }) => ({
  [card.picture]: { props: { src: item('Imagen') } },
  [card.name]: { props: { text: item('Nombre') } },
  [card.item]: { events: [on('onPress', openCategory('CATEGORIAAPP', item('Nombre')))] },
});

const ALL_CATEGORIES = dbPath(['Categorias Update']);

/** Puts the last word on a second line: on one line, long names would overlap their neighbours. */
const inTwoLines = (name: Value) =>
  compute(
    runScript("return String(args.name || '').replace(/ (\\S+)$/, '\\n$1');", { name }),
    returnValue(last()),
  );

/** Fills the category strip of the home page, and keeps the categories for other pages. */
export const showCategoryStrip: Steps = [
  getDataDB(
    { pathOnDb: ALL_CATEGORIES, timeToRefresh: '3600', isRealTime: false },
    {
      successProcess: [show(home.categories)],
      errorProcess: [ifEmpty(appValue('categorias'), [hide(home.categories)])],
      onEnd: [
        setAppValue({ key: 'categorias', value: result() }),
        fillList(appValue('categorias'), {
          page: pages.home,
          list: home.categories,
          horizontal: true,
          controls: {
            ...categoryCard({
              item: home.category,
              picture: home.categoryPicture,
              name: home.categoryName,
            }),
            [home.categoryName]: { props: { text: inTwoLines(item('Nombre')) } },
          },
        }),
      ],
    },
  ),
];

/** Runs `then` once the categories are known. Loads them if the home page has not done so. */
export const whenCategoriesCome = (then: Steps) =>
  ifEmpty(
    appValue('categorias'),
    [
      getDataDB(
        { pathOnDb: ALL_CATEGORIES, timeToRefresh: '3600' },
        { successProcess: [setAppValue({ key: 'categorias', value: result() }), ...then] },
      ),
    ],
    then,
  );

/** Height in px of a row on the categories page, which has two categories per row. */
export const CATEGORY_HEIGHT = 180;

export const showCategories = readForPage(
  { waiting: categories.list, failed: categories.failed },
  getDataDB(
    { pathOnDb: ALL_CATEGORIES, timeToRefresh: '8400', isRealTime: true },
    {
      successProcess: [
        // gives the list its full height, because the page scrolls instead of the list
        runScript(`return Math.ceil(Object.keys(args.all).length / 2) * ${CATEGORY_HEIGHT};`, {
          all: result(),
        }),
        modify(categories.list, 'style.height.value', last()),
        fillList(result(), {
          page: pages.categories,
          list: categories.list,
          columns: 2,
          controls: categoryCard(categories),
        }),
        show(categories.list),
      ],
    },
  ),
);

export const readSubcategories = (
  category: Value,
  callbacks: { successProcess: Steps; onNoData?: Steps },
) =>
  getDataDB(
    {
      pathOnDb: dbPath(['Subcategorias']),
      orderBy: 'Categoria',
      filter: category,
      timeToRefresh: '8400',
      isRealTime: false,
    },
    callbacks,
  );
