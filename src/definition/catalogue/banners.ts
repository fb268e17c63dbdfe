import { app, call, dbPath, input, item, on, result, run, type Steps, type Value } from '../author';
import { controls } from '../controlIds';
import { getDataDB, setAppValue, setPageValue } from '../kinds';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { fillList, hide, ifEmpty, modify, openLoader, push } from '../steps';

const { categories, home, search } = controls;

const BANNERS = [home.banner1, home.banner2, home.banner3, home.banner4, home.banner5];

/** Opens the search on one category, with the sheet of earlier searches closed. */
const openSearch = (type: string, category: Value, more = {}) =>
  push(pages.search, {
    CATEGORIA: category,
    TIPO_CATEGORIA: type,
    categoria_activa: true,
    viene_de_banner: true,
    ...more,
  });

export const bodies: Bodies = {
  openBanner: [openSearch('CATEGORIA', input('BannerID'))],
};

export const showBanners: Steps = [
  getDataDB(
    { pathOnDb: dbPath(['BannerDivision', 'root']), timeToRefresh: '900', isRealTime: false },
    {
      successProcess: [
        setPageValue({ key: 'DATA_BANNER', value: result() }),
        ...BANNERS.map((banner, index) => modify(banner, 'src', result(`Banner${index + 1}`))),
      ],
    },
  ),
];

/** The press on a banner; they count from 1. */
export const openBanner = (number: number): Steps => [
  call(processes.openBanner, {
    BannerID: input('DATA_BANNER', `BannerID${number}`),
    Tipo: input('DATA_BANNER', `Tipo${number}`),
  }),
];

const categoryCard = (card: { item: string; picture: string; name: string }) => ({
  [card.picture]: { props: { src: item('Imagen') } },
  [card.name]: { props: { text: item('Nombre') } },
  [card.item]: {
    events: [
      on('onPress', openSearch('CATEGORIAAPP', item('Nombre'), { viene_de_categoria: true })),
    ],
  },
});

const ALL_CATEGORIES = dbPath(['Categorias Update']);

/** The strip of the home page, which fills once all pages know the categories. */
export const showCategoryStrip: Steps = [
  getDataDB(
    { pathOnDb: ALL_CATEGORIES, timeToRefresh: '3600', isRealTime: false },
    {
      errorProcess: [ifEmpty(app('categorias'), [hide(home.categories)])],
      onEnd: [
        setAppValue({ key: 'categorias', value: result() }),
        fillList(app('categorias'), {
          page: pages.home,
          list: home.categories,
          horizontal: true,
          controls: categoryCard({
            item: home.category,
            picture: home.categoryPicture,
            name: home.categoryName,
          }),
        }),
      ],
    },
  ),
];

export const showCategories: Steps = [
  getDataDB(
    { pathOnDb: ALL_CATEGORIES, timeToRefresh: '8400', isRealTime: true },
    {
      successProcess: [
        fillList(result(), {
          page: pages.categories,
          list: categories.list,
          columns: 2,
          controls: categoryCard(categories),
        }),
      ],
    },
  ),
];

/** On the search page: the parts of the pressed category; `then` searches for one of them. */
export const showSubcategories = (then: Steps): Steps => [
  getDataDB(
    {
      pathOnDb: dbPath(['Subcategorias']),
      orderBy: 'Categoria',
      filter: item('Nombre'),
      timeToRefresh: '8400',
      isRealTime: false,
    },
    {
      successProcess: [
        fillList(result(), {
          page: pages.search,
          list: search.categoryList,
          horizontal: true,
          controls: {
            [search.categoryName]: { props: { text: item('Subcategoria') } },
            [search.categoryItem]: {
              events: [
                on(
                  'onPress',
                  openLoader(),
                  run('func_58KEoKaaPkrSaJbw7beCa'),
                  run('func_cKYpEGdGcXeketXrWuAovx'),
                  ...then,
                ),
              ],
            },
          },
        }),
      ],
    },
  ),
];
