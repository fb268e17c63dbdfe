import { photographCard, readAgain, readClubCard } from '../account/clubCard';
import { codeCamera } from '../components/codeCamera';
import { bottomButtons, button, pageStyle, topBar } from '../components/elements';
import { controls } from '../controlIds';
import { on } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';

export const page: PageSource = {
  id: pages.clubCard,
  tag: 'page',
  style: pageStyle('black.900'),
  topNavigationBar: topBar('Registrar tarjeta'),
  events: [on('onLoad', readAgain)],
  controls: [
    ...codeCamera(controls.clubCard, {
      hint: 'Apunta al código de barras de tu tarjeta',
      onCode: readClubCard,
      bottom: 84,
    }),
    bottomButtons(button('Tomar foto de la tarjeta', { onPress: photographCard })),
  ],
};
