import {
  app,
  compute,
  dbPath,
  give,
  item,
  last,
  on,
  result,
  type Steps,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import { getDataDB, setAppValue } from '../kinds';
import { pages } from '../pageIds';
import { readForPage } from '../pieces/pageData';
import { fillList, hide, ifEmpty, modify, push, runScript, show } from '../steps';

const { categories, home } = controls;

/** Opens the search on one category, with the sheet of earlier searches closed. */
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

/** Names of several words would reach over their neighbours' in one line. */
const inTwoLines = (name: Value) =>
  compute(
    runScript("return String(args.name || '').replace(/ (\\S+)$/, '\\n$1');", { name }),
    give(last()),
  );

/** The strip of the home page, which fills once all pages know the categories. */
export const showCategoryStrip: Steps = [
  getDataDB(
    { pathOnDb: ALL_CATEGORIES, timeToRefresh: '3600', isRealTime: false },
    {
      successProcess: [show(home.categories)],
      errorProcess: [ifEmpty(app('categorias'), [hide(home.categories)])],
      onEnd: [
        setAppValue({ key: 'categorias', value: result() }),
        fillList(app('categorias'), {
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

/** For a page that can open before home has them. */
export const whenCategoriesCome = (then: Steps) =>
  ifEmpty(
    app('categorias'),
    [
      getDataDB(
        { pathOnDb: ALL_CATEGORIES, timeToRefresh: '3600' },
        { successProcess: [setAppValue({ key: 'categorias', value: result() }), ...then] },
      ),
    ],
    then,
  );

/** The place of one category in the two columns of their page. */
export const CATEGORY_HEIGHT = 180;

export const showCategories = readForPage(
  { waiting: categories.list, failed: categories.failed },
  getDataDB(
    { pathOnDb: ALL_CATEGORIES, timeToRefresh: '8400', isRealTime: true },
    {
      successProcess: [
        // the page scrolls, not the list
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

/** The parts of a category. */
export const readSubcategories = (
  category: Value,
  lists: { successProcess: Steps; onNoData?: Steps },
) =>
  getDataDB(
    {
      pathOnDb: dbPath(['Subcategorias']),
      orderBy: 'Categoria',
      filter: category,
      timeToRefresh: '8400',
      isRealTime: false,
    },
    lists,
  );
