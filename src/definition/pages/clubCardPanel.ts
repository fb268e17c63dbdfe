import { showCard } from '../account/clubCard';
import {
  pageStyle,
  picture,
  scroll,
  secondaryButton,
  text,
  topBar,
  view,
} from '../components/elements';
import { packed } from '../components/packedPictures';
import { controls } from '../controlIds';
import { input, memberData, on, withId } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { modify, push, set } from '../steps';

const { card, code, panel } = controls.clubCardPanel;

export const page: PageSource = {
  id: pages.clubCardPanel,
  tag: 'page',
  style: pageStyle(),
  topNavigationBar: topBar('Tarjeta club'),
  events: [
    on(
      'onLoad',
      withId(
        '6btqB464yM7qo23frQJKQT',
        set('tarjeta_club_code', memberData('tarjeta_club_code')),
        'Tarjeta club code',
      ),
      modify(code, 'text', input('tarjeta_club_code')),
      showCard,
    ),
  ],
  controls: [
    scroll(
      {},
      view(
        { id: panel, isHidden: true, padding: [16, 24] },
        view(
          { padding: ['63%', 0, 0, 0] }, // keeps the shape of a card at every width
          picture(packed.clubCard, {
            id: card,
            width: '100%',
            height: '100%',
            radius: 20,
            absolute: { top: 0, left: 0 },
          }),
        ),
        text('Tu número de socio', {
          size: 14,
          color: 'black.600',
          textAlign: 'center',
          margin: [28, 0, 4, 0],
        }),
        text('', { id: code, size: 28, bold: true, textAlign: 'center' }),
        text('Dilo en la caja o muestra tu tarjeta para juntar bonificaciones.', {
          color: 'black.600',
          textAlign: 'center',
          margin: [12, 0, 28, 0],
        }),
        secondaryButton('Registrar otra tarjeta', {
          onPress: [push(pages.clubCard, { from_cart: false })],
        }),
      ),
    ),
  ],
};
