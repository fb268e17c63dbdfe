import { addressOf, buildSettings } from '@/shell/buildSettings';

import { concat, setDataDB } from '../builtInFunctions';
import { as, input, last, out, result, runCallback, update, type Steps, type Value } from '../dsl';
import type { Bodies } from '../processes';
import { updateProductPicture } from '../services/algolia';
import { imageResizer } from '../services/imageResizer';
import { ifEmpty } from '../steps';

const { productIndex, pictures } = buildSettings;

/** Returns the address of the store's picture for a product code. */
export const storedPicture = (code: Value) =>
  concat({
    value1: addressOf(pictures.products),
    value2: code,
    value3: `-256x256.jpg?alt=media&token=${pictures.token}`,
  });

export const bodies: Bodies = {
  picture: [storedPicture(input('CODIGO')), runCallback('onImagen', last())],

  resizePicture: [
    ifEmpty(
      input('resized image'),
      [
        as(
          'resized',
          imageResizer.resize(
            { 'Image URL': input('original image') },
            {
              success: [
                ...answerResized(result('data.response.id')),
                ...keepKey(out('resized', 'data.response.id')),
              ],
              error: [runCallback('SRC', input('original image'))],
            },
          ),
        ),
      ],
      answerResized(input('resized image')),
    ),
  ],
};

function answerResized(key: Value): Steps {
  return [
    concat({ value1: addressOf(pictures.resized), value2: key, value3: '?height=' }),
    concat({ value1: last(), value2: input('Size') }),
    runCallback('SRC', last()),
  ];
}

/** Saves the key of the resized picture, so that it is not resized again next time. */
function keepKey(key: Value): Steps {
  const toIndex = updateProductPicture({
    index: productIndex,
    'Objet Id': input('id'),
    imagekey: key,
  });
  return [
    ifEmpty(input('categoria'), undefined, [
      setDataDB({
        updates: update(
          [
            ['Productos por categoria', input('categoria')],
            ['Productos', input('id')],
          ],
          { imagekey: key },
        ),
      }),
    ]),
    setDataDB(
      { updates: update([['Productos', input('id')]], { imagekey: key }) },
      { onEnd: [toIndex] },
    ),
  ];
}
