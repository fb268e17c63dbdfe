import { locateShopper } from '../branches/deliveryLocation';
import { isLoggedIn } from '../builtInFunctions';
import {
  button,
  pageStyle,
  pageTitle,
  picture,
  pictureAbove,
  secondaryButton,
  text,
  textButton,
} from '../components/elements';
import { packed } from '../components/packedPictures';
import { controls } from '../controlIds';
import { on } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { hide, openLoader, push, replace, show } from '../steps';

const { signIn } = controls.location;

/** Lets shoppers without a branch find or choose one. */
export const page: PageSource = {
  id: pages.location,
  tag: 'page',
  style: pageStyle(),
  events: [
    // updates the button, because the shopper may have signed in since the last visit
    on('onLoad', isLoggedIn({}, { isLoggedIn: [hide(signIn)], isNotLoggedIn: [show(signIn)] })),
  ],
  controls: [
    pictureAbove(
      picture(packed.toYourDoor, { width: '100%', height: '100%', radius: [0, 0, 32, 32] }),
      pageTitle('¿Dónde te entregamos?'),
      text('Con tu ubicación encontramos la sucursal más cercana, con sus precios y productos.', {
        color: 'black.600',
        margin: [12, 0, 28, 0],
      }),
      button('Usar mi ubicación', {
        onPress: [openLoader(), locateShopper],
      }),
      secondaryButton('Elegir sucursal', {
        margin: [12, 0, 0, 0],
        onPress: [push(pages.branches)],
      }),
      textButton('Iniciar sesión', {
        id: signIn,
        isHidden: true,
        margin: [4, 0, 0, 0],
        onPress: [replace(pages.signIn)],
      }),
    ),
  ],
};
