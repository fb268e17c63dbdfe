import { photographCard, readAgain, readClubCard } from '../account/clubCard';
import { on } from '../author';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { codeCamera } from '../pieces/codeCamera';
import { button, foot, pageStyle, topBar } from '../pieces/elements';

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
    foot(button('Tomar foto de la tarjeta', { onPress: photographCard })),
  ],
};
