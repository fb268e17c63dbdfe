import {
  button,
  pageStyle,
  pageTitle,
  picture,
  pictureAbove,
  secondaryButton,
  text,
} from '../components/elements';
import { packed } from '../components/packedPictures';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { push } from '../steps';

export const page: PageSource = {
  id: pages.welcome,
  tag: 'page',
  style: pageStyle('white', 'primary.500'),
  statusBarStyle: 'light-content',
  controls: [
    pictureAbove(
      picture(packed.freshMarket, { width: '100%', height: '100%', radius: [0, 0, 32, 32] }),
      pageTitle('Tu súper fresco,\nsiempre cerca', { size: 32 }),
      text('Elige tu sucursal, llena tu carrito y recibe en casa.', {
        color: 'black.600',
        margin: [12, 0, 28, 0],
      }),
      button('Crear cuenta', { onPress: [push(pages.signUp)] }),
      secondaryButton('Iniciar sesión', { margin: [12, 0, 0, 0], onPress: [push(pages.signIn)] }),
    ),
  ],
};
