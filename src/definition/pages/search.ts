import { chips } from '../components/chips';
import {
  heading,
  icon,
  iconButton,
  list,
  pageStyle,
  pageTitle,
  picture,
  productGround,
  row,
  sheet,
  text,
  textButton,
  view,
} from '../components/elements';
import { emptyState, smallEmptyState } from '../components/emptyStates';
import { field } from '../components/field';
import { withStyle } from '../components/look';
import { failureView } from '../components/pageData';
import { controls } from '../controlIds';
import { on, withId, type Steps } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { searchAllCategories } from '../search/categoryChips';
import { clearHistory, showHistory } from '../search/recentSearches';
import {
  followTyping,
  openSearchPage,
  searchOnceMore,
  showMoreResults,
  showSearchPage,
} from '../search/searchPage';
import { clearSearchField, pressSubmit, submitSearch } from '../search/startSearch';
import { back, callHide, modify } from '../steps';

const { search } = controls;

const searchField = field(
  {
    id: search.field,
    hint: 'Buscar productos',
    width: '65%',
    height: 48,
    radius: 24,
    padding: [0, 35, 0, 15],
    keyboardReturnKeyType: 'search',
    events: [
      on('onChange', followTyping),
      on('onSubmitEditing', modify(search.submit, 'triggeredEvent', ''), pressSubmit),
    ],
  },
  view(
    {
      id: search.clear,
      isHidden: true,
      absolute: { right: 0, top: 0 },
      events: [
        on(
          'onPress',
          clearSearchField,
          withId('func_p9qktfiTSFHbjpLXHtmcM4', callHide(search.clear)),
          modify(search.field, 'focus', true), // so that the shopper can type at once
        ),
      ],
    },
    iconButton('cancel', { size: 20, color: 'black.500' }),
  ),
);

const bar: PageSource['topNavigationBar'] = {
  tag: 'topNavBar',
  active: true,
  ...withStyle({
    width: '100%',
    height: 64,
    padding: [0, 8, 0, 4],
    align: 'center',
    background: 'white',
    layer: 3, // above the recent searches, which reach up here while a keyboard is open
  }),
  controls: [
    iconButton('arrow_back', { events: [on('onPress', back())] }),
    searchField,
    textButton('Buscar', { id: search.submit, width: '21%', onPress: submitSearch }),
  ],
};

const categories = chips({
  list: search.categoryList,
  chip: search.categoryItem,
  name: search.categoryName,
});

const shownSearch = view(
  { height: 74 },
  pageTitle('Busqueda...', {
    id: search.current,
    size: 24,
    numberOfLines: 1,
    margin: [6, 16, 0, 16],
  }),
  row(
    { absolute: { left: 16, right: 16, bottom: 0 }, height: 44, justify: 'between' },
    row(
      { shrink: 1 },
      view(
        { shrink: 1 },
        text('Por todas las categorias', {
          id: search.category,
          size: 14,
          color: 'black.600',
          numberOfLines: 1,
        }),
      ),
      iconButton('close', {
        id: search.allCategories,
        isHidden: true,
        width: 44,
        height: 44,
        margin: [0, 0, 0, -8],
        size: 18,
        color: 'black.600',
        events: [on('onPress', ...searchAllCategories)],
      }),
    ),
    view(
      { id: search.header, isHidden: true, margin: [0, 0, 0, 8] },
      text('', { id: search.count, size: 14, color: 'black.600' }),
    ),
  ),
);

const product = view(
  { id: search.item, width: '100%', height: 248, heightAuto: true, padding: [0, 6, 16, 6] },
  productGround({ absolute: { left: 6, top: 0, right: 6 }, height: 111, radius: 16 }),
  view({
    id: search.itemPicture,
    width: '100%',
    height: 111,
    radius: 16,
    resizeMode: 'cover',
  }),
  view(
    { id: search.itemRibbonBox, absolute: { left: 12, top: 6 } },
    picture(undefined, { id: search.itemRibbon, width: 30, height: 30 }),
  ),
  view(
    { id: search.itemRegular, margin: [8, 0, 0, 0] },
    text('', { id: search.itemPrice, bold: true }),
  ),
  // the offer tag lies on the picture, so that an offer does not move price and name down
  view(
    { id: search.itemOffer, margin: [8, 0, 0, 0] },
    view(
      {
        absolute: { left: 2, bottom: 32 },
        padding: [1, 4],
        radius: 8,
        background: 'secondary.500',
      },
      text('', { id: search.itemOfferPrice, size: 13, bold: true }),
    ),
    text('', { id: search.itemFormerPrice, bold: true }),
  ),
  text('', {
    id: search.itemDescription,
    size: 13,
    color: 'black.700',
    numberOfLines: 3,
    margin: [4, 0, 0, 0],
  }),
  text('', {
    id: search.itemCategory,
    size: 12,
    color: 'black.500',
    numberOfLines: 1,
    margin: [2, 0, 0, 0],
  }),
);

const results = list(
  {
    id: search.results,
    width: '100%',
    height: '100%',
    events: [on('onReachEnd', ...showMoreResults)],
  },
  product,
);

const history = view(
  { id: search.history, isHidden: true, height: 384 },
  row(
    { height: 44, justify: 'between', margin: [0, 0, 8, 0] },
    heading('Búsquedas recientes'),
    textButton('Borrar', { onPress: clearHistory }),
  ),
  list(
    { id: search.historyList, width: '100%', height: 320 },
    row(
      { id: search.historyItem, width: '100%', height: 52 },
      icon('history', { color: 'black.500', margin: [0, 16, 0, 0] }),
      text('', { id: search.historyText, width: '84%', numberOfLines: 1 }),
    ),
  ),
);

/** A message over the end of the results. */
const notice = (id: string, content: string, onPress: Steps = []) =>
  row(
    {
      id,
      isHidden: true,
      absolute: { left: 0, right: 0, bottom: 24 },
      justify: 'center',
      ...(onPress.length > 0 && { events: [on('onPress', ...onPress)] }),
    },
    text(content, {
      size: 14,
      bold: true,
      padding: [12, 20],
      radius: 22,
      color: 'white',
      background: 'black.900',
    }),
  );

export const page: PageSource = {
  id: pages.search,
  tag: 'page',
  label: 'Buscar productos',
  style: pageStyle(),
  events: [on('onLoad', ...showHistory, ...showSearchPage), on('onFirstLoad', ...openSearchPage)],
  topNavigationBar: bar,
  bottomMenuSheet: sheet('', history),
  controls: [
    categories,
    shownSearch,
    view(
      { absolute: { left: 10, top: 128, right: 10, bottom: 0 } },
      results,
      smallEmptyState(
        'search',
        '¿Qué se te antoja hoy?',
        'Escribe un producto o elige una categoría.',
        { id: search.hint, padding: [32, 22, 0, 22] },
      ),
      emptyState({
        id: search.empty,
        isHidden: true,
        padding: [0, 22],
        top: 32,
        art: 'nothingFound',
        title: 'No encontramos productos',
        hint: 'Prueba con otra palabra.',
      }),
      failureView(search.failed, searchOnceMore, 'No pudimos buscar los productos'),
    ),
    notice(search.loadMore, 'Cargando más productos…'),
    // Scrolling to the end loads more products. A list that fits on the page cannot be scrolled, so
    // shoppers can also press this notice to retry.
    notice(search.tryAgain, 'No pudimos cargar más. Reintentar', showMoreResults),
  ],
};
