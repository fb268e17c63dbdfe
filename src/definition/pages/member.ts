import { openOwnCard, showCardOnMemberPage } from '../account/clubCard';
import { logOut } from '../account/logIn';
import { askForReview, showVersion } from '../account/update';
import {
  card,
  icon,
  iconButton,
  menuBar,
  pageStyle,
  picture,
  row,
  scroll,
  text,
  textButton,
  tile,
  view,
} from '../components/elements';
import { packed } from '../components/packedPictures';
import { controls } from '../controlIds';
import { memberEmail, memberName, memberPicture, on, withId, type Steps } from '../dsl';
import { openOrders, openWhatsAppWithStore } from '../navigation';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { hide, ifEmpty, modify, openLoader, push, show } from '../steps';

const { clubCard, email, name, picture: photo, version } = controls.member;

const chevron = (top: number) =>
  icon('chevron_right', { color: 'black.500', absolute: { top, right: 16 } });

const entry = (mark: string, label: string, ...steps: Steps) =>
  row(
    { height: 64, padding: [0, 48, 0, 16], events: [on('onPress', ...steps)] },
    tile(mark),
    text(label, { margin: [0, 0, 0, 12] }),
    chevron(20),
  );

const head = card(
  {
    margin: [16, 16, 0, 16],
    height: 96,
    padding: [0, 60, 0, 96],
    justify: 'center',
    events: [on('onPress', push(pages.profile))],
  },
  view(
    {
      absolute: { top: 16, left: 16 },
      width: 64,
      height: 64,
      radius: 32,
      background: 'primary.50',
      align: 'center',
      justify: 'center',
    },
    icon('person', { size: 36, color: 'primary.500' }),
    picture(packed.logo, {
      id: photo,
      isHidden: true,
      absolute: { top: 0, left: 0 },
      width: 64,
      height: 64,
      radius: 32,
    }),
  ),
  text('', { id: name, size: 20, bold: true, numberOfLines: 2 }),
  text('', { id: email, size: 14, color: 'black.600', numberOfLines: 1, margin: [4, 0, 0, 0] }),
  iconButton('edit', { color: 'primary.500', absolute: { top: 24, right: 8 } }),
);

const club = card(
  {},
  view(
    {
      height: 92,
      padding: [0, 48, 0, 120],
      justify: 'center',
      events: [on('onPress', push(pages.clubCardPanel))],
    },
    text('Tarjeta club', { bold: true }),
    text('Ver mi tarjeta', { size: 14, color: 'black.600', margin: [4, 0, 0, 0] }),
    chevron(34),
  ),
  picture(packed.clubCard, {
    id: clubCard,
    label: 'Ver la foto de la tarjeta',
    absolute: { top: 16, left: 16 },
    width: 92,
    height: 60,
    radius: 10,
    events: [on('onPress', openOwnCard)],
  }),
);

export const page: PageSource = {
  id: pages.member,
  tag: 'page',
  style: pageStyle('black.50'),
  ...menuBar('Mi cuenta'),
  events: [
    on(
      'onLoad',
      withId('func_prtXSJupovFBCtcZyBu7hA', modify(name, 'text', memberName)),
      withId('func_rMyWV8UY14kHqmP1Fid4wj', modify(email, 'text', memberEmail)),
      // hides a picture that belongs to the previous member
      ifEmpty(memberPicture, [hide(photo)], [show(photo)]),
      withId(
        'func_kvzUR91Z7NBcP3CY5nck1J',
        ifEmpty(memberPicture, undefined, [modify(photo, 'src', memberPicture)]),
      ),
      showCardOnMemberPage,
      ...showVersion,
    ),
  ],
  controls: [
    scroll(
      {},
      head,
      club,
      card(
        { padding: [4, 0] },
        entry('receipt_long', 'Mis pedidos', openOrders),
        entry('place', 'Mis direcciones', push(pages.addresses, { cart_process: false })),
        entry('credit_card', 'Método de pago', push(pages.cards, { cart_process: false })),
        entry('favorite_border', 'Favoritos', push(pages.favourites)),
        entry('storefront', 'Cambiar de sucursal', push(pages.branches)),
      ),
      card(
        { padding: [4, 0] },
        entry('notifications_none', 'Avisos de hoy', push(pages.notices)),
        entry('chat', 'Escríbenos', ...openWhatsAppWithStore),
        entry('star_border', 'Califica la app', ...askForReview),
      ),
      textButton('Cerrar sesión', {
        isGuarded: true,
        margin: [16, 16, 0, 16],
        onPress: [openLoader(), ...logOut],
      }),
      row(
        { justify: 'center', margin: [4, 0, 24, 0] },
        text('Versión', { size: 14, color: 'black.500', margin: [0, 4, 0, 0] }),
        text('', { id: version, size: 14, color: 'black.500' }),
      ),
    ),
  ],
};
