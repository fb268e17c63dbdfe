import { icon, picture, row, text, view } from '../components/elements';
import { colourOf, styleOf } from '../components/look';
import { packed } from '../components/packedPictures';
import { on, type Steps } from '../dsl';
import { openFavourites, openMember, openOrders, openWhatsAppWithStore } from '../navigation';
import { pages } from '../pageIds';
import type { SideMenuSource } from '../pageSource';
import { push, replace, toggleSideMenu } from '../steps';

const entry = (name: string, label: string, ...steps: Steps) =>
  row(
    { height: 52, padding: [0, 20], events: [on('onPress', toggleSideMenu, ...steps)] },
    icon(name, { color: 'primary.500', margin: [0, 16, 0, 0] }),
    text(label),
  );

export const sideMenu: SideMenuSource = {
  tag: 'sideMenu',
  statusBarStyle: 'light-content',
  style: {
    ...styleOf({ background: 'white' }),
    width: { unit: 'px', value: 296 },
    statusBarColor: colourOf('primary.500'),
  },
  controls: [
    view(
      { height: 120, padding: 20, justify: 'end', background: 'primary.500' },
      picture(packed.whiteLogo, { width: 160, height: 44, resizeMode: 'contain' }),
    ),
    view(
      { padding: [12, 0] },
      entry('home', 'Inicio', replace(pages.home, { reload: true })),
      entry('category', 'Categorías', push(pages.categories)),
      entry('qr_code_scanner', 'Escanear código', push(pages.scanner, { desdeMenu: true })),
      entry('storefront', 'Sucursales', push(pages.branches)),
      entry('favorite_border', 'Favoritos', openFavourites),
      entry('receipt_long', 'Mis pedidos', openOrders),
      entry('person_outline', 'Mi cuenta', openMember),
      entry('chat', 'Escríbenos', ...openWhatsAppWithStore),
    ),
  ],
};
