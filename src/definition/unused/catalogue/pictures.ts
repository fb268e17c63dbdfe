import { addressOf, buildSettings } from '@/shell/buildSettings';

import { storedPicture } from '../../catalogue/pictures';
import { input, out, runCallback, withId } from '../../dsl';
import type { Bodies } from '../../processes';
import { ifEmpty } from '../../steps';

const { pictures } = buildSettings;

export const bodies: Bodies = {
  pictureOrDefault: [
    withId('func_7x5jdUF7k2Cha9YttPQ4W5', storedPicture(input('codigo')), 'IMAGEN'),
    ifEmpty(
      input('codigo'),
      [
        withId(
          'func_2wSiRchM7z88Az6egzNRz7',
          runCallback('urlImagen', addressOf(pictures.placeholder)),
        ),
      ],
      [
        withId(
          'func_s2gk3nxLjchZRidTpZYjeo',
          runCallback('urlImagen', out('func_7x5jdUF7k2Cha9YttPQ4W5')),
        ),
      ],
    ),
  ],
};
