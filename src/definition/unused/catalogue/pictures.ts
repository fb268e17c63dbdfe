import { addressOf, buildSettings } from '@/shell/buildSettings';

import { answer, given, input, out } from '../../author';
import { storedPicture } from '../../catalogue/pictures';
import type { Bodies } from '../../processes';
import { ifEmpty } from '../../steps';

const { pictures } = buildSettings;

export const bodies: Bodies = {
  pictureOrDefault: [
    given('func_7x5jdUF7k2Cha9YttPQ4W5', storedPicture(input('codigo')), 'IMAGEN'),
    ifEmpty(
      input('codigo'),
      [given('func_2wSiRchM7z88Az6egzNRz7', answer('urlImagen', addressOf(pictures.placeholder)))],
      [
        given(
          'func_s2gk3nxLjchZRidTpZYjeo',
          answer('urlImagen', out('func_7x5jdUF7k2Cha9YttPQ4W5')),
        ),
      ],
    ),
  ],
};
