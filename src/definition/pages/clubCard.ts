import { photographCard, readAgain, readClubCard } from '../account/clubCard';
import { codeCamera } from '../components/codeCamera';
import { bottomButtons, button, pageStyle, topBar } from '../components/elements';
import { controls } from '../controlIds';
import { event, on } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { hide, when } from '../steps';

const { clubCard } = controls;

export const page: PageSource = {
  id: pages.clubCard,
  tag: 'page',
  style: pageStyle('black.900'),
  topNavigationBar: topBar('Registrar tarjeta'),
  events: [on('onLoad', readAgain)],
  controls: [
    ...codeCamera(clubCard, {
      hint: 'Apunta al código de barras de tu tarjeta',
      onCode: readClubCard,
      onRejected: [when(event(), '==', 'missing', [hide(clubCard.photo)])],
      bottom: 84,
    }),
    bottomButtons(
      button('Tomar foto de la tarjeta', { id: clubCard.photo, onPress: photographCard }),
    ),
  ],
};
