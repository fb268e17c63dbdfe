import { photographCard, readAgain, readClubCard } from '../account/clubCard';
import { on } from '../author';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';

import { styleOf } from './look';
import { button, pageStyle, text, topBar, view } from './pieces';

export const page: PageSource = {
  id: pages.clubCard,
  tag: 'page',
  style: pageStyle('black.900'),
  topNavigationBar: topBar('Registrar tarjeta'),
  events: [on('onLoad', readAgain)],
  controls: [
    {
      tag: 'camera',
      id: controls.clubCard.camera,
      type: 'back',
      style: {
        ...styleOf({}),
        width: { unit: '%', value: 100 },
        height: { unit: '%', value: 100 },
      },
      events: [on('onBarCodeRead', ...readClubCard)],
    },
    view(
      { absolute: { top: 0, right: 0, bottom: 84, left: 0 }, align: 'center', justify: 'center' },
      view({ width: 280, height: 168, radius: 24, border: 3, borderColor: 'white' }),
      text('Apunta al código de barras de tu tarjeta', {
        color: 'white',
        background: 'black.900/0.64',
        radius: 16,
        padding: [8, 16],
        margin: [20, 16, 0, 16],
        textAlign: 'center',
      }),
    ),
    view(
      { absolute: { right: 24, bottom: 16, left: 24 } },
      button('Tomar foto de la tarjeta', { onPress: [photographCard] }),
    ),
  ],
};
