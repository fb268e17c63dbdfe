import { openStore, postponeUpdate } from '../account/update';
import {
  button,
  pageStyle,
  pageTitle,
  picture,
  pictureAbove,
  text,
  textButton,
  view,
} from '../components/elements';
import { packed } from '../components/packedPictures';
import { controls } from '../controlIds';
import { input, on, withId } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { modify } from '../steps';

const { onward } = controls.update;

export const page: PageSource = {
  id: pages.update,
  tag: 'page',
  style: pageStyle(),
  events: [
    on(
      'onLoad',
      withId('func_bnJVdJZeT2e2axbgyZ87qH', modify(onward, 'isHidden', input('force update'))),
    ),
  ],
  controls: [
    pictureAbove(
      view(
        { height: '100%', padding: [24, '18%'] },
        picture(packed.logo, { width: '100%', height: '100%', resizeMode: 'contain' }),
      ),
      pageTitle('Hay una versión nueva', {
        textAlign: 'center',
        margin: [0, 0, 8, 0],
      }),
      text('Actualiza la app para seguir comprando con los precios y ofertas de hoy.', {
        color: 'black.600',
        textAlign: 'center',
        margin: [0, 0, 28, 0],
      }),
      button('Actualizar', { onPress: [openStore] }),
      view(
        { id: onward },
        textButton('Ahora no', { margin: [8, 0, 0, 0], onPress: postponeUpdate }),
      ),
    ),
  ],
};
