import { colour, given, input, literal, result } from '../author';
import { iterateChildren } from '../kinds';
import type { Bodies } from '../processes';
import { modify } from '../steps';

/** Marks one button of a group as the chosen one. */
export const bodies: Bodies = {
  chooseButton: [
    given(
      'func_jCb5YwkXDe36rde4FYjcQ3',
      iterateChildren(
        { parent: input('Contenedor'), tags: literal(['button']) },
        {
          onIteration: [
            given(
              'func_wShHD1Shh3Tqh69BjDPgJb',
              modify(result(), 'style.background', colour('palette:primary:50')),
            ),
            given(
              'func_h9iSF2iooUApLwZ5ubLNWx',
              modify(result(), 'style.color', colour('palette:black:300')),
            ),
          ],
        },
      ),
      'Deleccionar todos los botones',
    ),
    given(
      'func_4kqR8joj5r3J2VihbDrfv6',
      modify(input('Boton'), 'style.background', colour('palette:secondary:600')),
    ),
    given(
      'func_qhsEVusRrsU3mCRM1ChUfH',
      modify(input('Boton'), 'style.color', colour('palette:black:50')),
    ),
  ],
};
