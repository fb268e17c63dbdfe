import {
  bottomBar,
  button,
  heading,
  icon,
  iconButton,
  pageStyle,
  picture,
  row,
  scroll,
  text,
  topBar,
  view,
} from '../components/elements';
import { namedField } from '../components/field';
import { packed } from '../components/packedPictures';
import { controls } from '../controlIds';
import { on } from '../dsl';
import { chooseStars, openRating, sendRating } from '../orders/rating';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';

const { comment, driver, driverBox, stars } = controls.rating;

export const page: PageSource = {
  id: pages.rating,
  tag: 'page',
  avoidKeboard: true,
  style: pageStyle(),
  topNavigationBar: topBar('Califica tu pedido'),
  events: [on('onFirstLoad', ...openRating)],
  controls: [
    scroll(
      { absolute: { left: 0, top: 0, right: 0, bottom: 84 } },
      picture(packed.onItsWay, { height: 200 }),
      view(
        { padding: [24, 16, 16, 16] },
        heading('¿Cómo te fue con tu pedido?', { size: 24, textAlign: 'center' }),
        row(
          { id: driverBox, isHidden: true, justify: 'center', margin: [12, 0, 0, 0] },
          icon('local_shipping', { size: 20, color: 'primary.500', margin: [0, 8, 0, 0] }),
          text('', { id: driver, color: 'black.600' }),
        ),
        row(
          { id: stars, justify: 'center', margin: [16, 0, 24, 0] },
          ...chooseStars.map((steps, index) =>
            iconButton('star_border', {
              name: String(index + 1),
              size: 40,
              width: 56,
              color: 'secondary.700',
              events: [on('onPress', ...steps)],
            }),
          ),
        ),
        ...namedField('Cuéntanos más', {
          id: comment,
          hint: 'Comentario (opcional)',
          icon: 'edit',
        }),
      ),
    ),
    bottomBar(button('Enviar', { width: '100%', isGuarded: true, onPress: sendRating })),
  ],
};
