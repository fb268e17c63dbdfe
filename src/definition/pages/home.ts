import { registerDevice } from '../account/notifications';
import { storeUpdateCheck } from '../account/update';
import { openCart } from '../cart/openCart';
import { BANNERS, openBanner } from '../catalogue/banners';
import { loadAgain, showHome } from '../catalogue/home';
import { openLastViewed } from '../catalogue/lastViewed';
import { ARRIVED, cleanUpRememberedOrder } from '../checkout/arrivedOrder';
import {
  card,
  icon,
  iconButton,
  list,
  pageStyle,
  pageTitle,
  picture,
  productGround,
  row,
  scroll,
  storePicture,
  strip,
  text,
  view,
} from '../components/elements';
import { withStyle } from '../components/look';
import { failureView } from '../components/pageData';
import { productRow } from '../components/productRow';
import { controls } from '../controlIds';
import { on } from '../dsl';
import { askForRatingOnce } from '../orders/rating';
import { pages } from '../pageIds';
import type { ControlSource, PageSource } from '../pageSource';
import { push, toast, toggleSideMenu } from '../steps';

const { home, homeSection1, homeSection2, homeSection3, homeSection4 } = controls;

// ---------- the fixed top bar

const branch = row(
  { width: '70%', shrink: 1 },
  iconButton('menu', { color: 'white', events: [on('onPress', toggleSideMenu)] }),
  row(
    { width: '80%', height: 48, shrink: 1, events: [on('onPress', push(pages.branches))] },
    text('', {
      id: home.branchName,
      size: 18,
      bold: true,
      color: 'white',
      maxWidth: '84%',
      numberOfLines: 1,
      margin: [0, 0, 0, 4],
    }),
    icon('expand_more', { color: 'white', margin: [0, 0, 0, 2] }),
  ),
);

const searchPill = row(
  {
    height: 48,
    radius: 24,
    padding: [0, 16],
    margin: [0, 16, 16, 16],
    background: 'white',
    events: [on('onPress', push(pages.search))],
  },
  icon('search', { color: 'black.600', margin: [0, 10, 0, 0] }),
  text('Buscar productos', { color: 'black.500' }),
);

const bar: PageSource['topNavigationBar'] = {
  tag: 'topNavBar',
  active: true,
  ...withStyle({ width: '100%', height: 120, background: 'primary.500' }),
  controls: [
    view(
      { width: '100%' },
      row(
        { height: 56, padding: [0, 4], justify: 'between' },
        branch,
        row(
          {},
          iconButton('qr_code_scanner', {
            color: 'white',
            events: [on('onPress', push(pages.scanner))],
          }),
          iconButton('shopping_cart', {
            id: home.cart,
            color: 'white',
            events: [on('onPress', ...openCart())],
          }),
        ),
      ),
      searchPill,
    ),
  ],
};

// ---------- the scrolling content

const address = view(
  {
    height: 52,
    padding: [0, 52, 0, 44],
    justify: 'center',
    background: 'primary.50',
    events: [on('onPress', push(pages.addresses, { cart_process: true }))],
  },
  icon('place', { size: 20, color: 'primary.500', absolute: { left: 16, top: 16 } }),
  text('', { id: home.address, bold: true, numberOfLines: 1 }),
  icon('expand_more', { color: 'primary.500', absolute: { right: 16, top: 14 } }),
);

const banner = (id: string, index: number) =>
  storePicture({
    id,
    width: 310,
    height: 140,
    radius: 20,
    margin: [0, 12, 0, 0],
    isDynamicLoadingEnabled: true,
    events: [on('onPress', ...openBanner(index + 1))],
  });

const categories = list(
  { id: home.categories, isHorizontal: true, height: 116, margin: [20, 0, 0, 0] },
  view(
    { id: home.category, width: 110, height: 116, align: 'center' },
    storePicture({ id: home.categoryPicture, width: 72, height: 72, radius: 36 }),
    // wider than the item, so that "SALCHICHONERIA" fits even with large fonts
    view(
      { width: 126, margin: [8, 0, 0, 0] },
      text('', {
        id: home.categoryName,
        size: 12,
        color: 'black.700',
        textAlign: 'center',
        numberOfLines: 2,
      }),
    ),
  ),
);

/** The label of an offer. Its ribbon lies on the picture above, hence the negative `top`. */
const offer = (ids: typeof homeSection1) =>
  view(
    { id: ids.offerBox, align: 'start', margin: [4, 0, 2, 0] },
    view(
      { radius: 8, padding: [4, 8], background: 'secondary.500' },
      text('', { id: ids.offer, size: 14, bold: true }),
    ),
    picture(undefined, {
      id: ids.ribbon,
      width: 36,
      height: 36,
      absolute: { left: 8, top: -176 },
    }),
  );

const section = (ids: typeof homeSection1, top = 24): ControlSource[] => [
  // the title has a fixed height, so that the products below do not move when its text appears
  pageTitle('', {
    id: ids.title,
    size: 20,
    margin: [top, 16, 12, 16],
    width: '90%',
    height: 24,
    heightAuto: true,
    radius: 8,
    isDynamicLoadingEnabled: true,
  }),
  productRow(ids, { side: 148, height: 248, offer: offer(ids) }),
];

const THUMBNAIL = { absolute: { left: 12, top: 12 }, width: 80, height: 80, radius: 14 } as const;

const lastViewed = card(
  {
    id: home.lastViewed,
    isHidden: true,
    margin: [20, 16, 4, 16],
    height: 104,
    padding: [0, 12, 0, 106],
    justify: 'center',
    events: [on('onPress', ...openLastViewed)],
  },
  productGround(THUMBNAIL),
  picture(undefined, { id: home.lastViewedPicture, ...THUMBNAIL }),
  text('Visto recientemente', { size: 14, color: 'black.600' }),
  text('', { id: home.lastViewedName, numberOfLines: 1, margin: [4, 0] }),
  row(
    {},
    text('', { id: home.lastViewedPrice, size: 18, bold: true, margin: [0, 8, 0, 0] }),
    text('', {
      id: home.lastViewedOffer,
      isHidden: true,
      size: 14,
      bold: true,
      background: 'secondary.500',
      radius: 8,
      padding: [4, 8],
    }),
  ),
);

const tryAgain = failureView(home.tryAgain, loadAgain, 'No pudimos cargar los productos');

export const page: PageSource = {
  id: pages.home,
  tag: 'page',
  drawnFirst: true,
  showsPrices: true,
  label: 'Inicio',
  sideMenu: true,
  style: pageStyle('white', 'primary.500'),
  statusBarStyle: 'light-content',
  events: [
    on(
      'onLoad',
      ...showHome,
      cleanUpRememberedOrder({ isLive: true, onArrived: [toast(ARRIVED, 'long')] }),
    ),
    on('onFirstLoad', registerDevice, ...storeUpdateCheck, ...askForRatingOnce),
  ],
  topNavigationBar: bar,
  controls: [
    scroll(
      {},
      address,
      view(
        { id: home.banners },
        strip({ margin: [16, 0, 0, 0], padding: [0, 4, 0, 16] }, ...BANNERS.map(banner)),
      ),
      categories,
      tryAgain,
      ...section(homeSection1, 12),
      lastViewed,
      ...section(homeSection2),
      ...section(homeSection3),
      ...section(homeSection4),
      view({ height: 16 }),
    ),
  ],
};
