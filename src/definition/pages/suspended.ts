import { button, pageStyle } from '../components/elements';
import { emptyPage } from '../components/emptyStates';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { replace } from '../steps';

export const page: PageSource = {
  id: pages.suspended,
  tag: 'page',
  style: pageStyle(),
  controls: [
    emptyPage(
      {
        art: 'logo',
        title: 'Tu cuenta está cerrada',
        isPageTitle: true,
        hint: 'Si quieres volver a comprar con nosotros, crea una cuenta con otro correo.',
      },
      button('Ir al inicio', { onPress: [replace(pages.signIn)] }),
    ),
  ],
};
