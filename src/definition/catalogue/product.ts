import { app, compute, give, given, input, out, type Steps } from '../author';
import { keepChoice, openQuantity } from '../cart/openQuantity';
import { readPiecePrice } from '../cart/quantity';
import { controls } from '../controlIds';
import { showImageViewer } from '../kinds';
import { modify, set, toast, when } from '../steps';

import { showHeart } from './favourites';
import { rememberProduct } from './lastViewed';
import { showOnProductPage } from './openProduct';

const { product } = controls;

/**
 * Each time the page shows. All products share its controls, also the one that the shopper goes
 * back to, so nothing of the last one may stay.
 */
export const showProduct: Steps = [
  keepChoice,
  ...showOnProductPage('Data'),
  modify(product.linePrice, 'text', ''),
  modify(product.piecePrice, 'text', ''),
  given('func_fKtTjManS5nc8pV9eqR9uT', set('Unidad', input('Data', 'UNIDAD'))),
  set('GuardoPZ'),
  readPiecePrice,
  given(
    'func_uxxWwJJgv8sFPTjXu7NkEL',
    modify(
      product.unitTabs,
      'isHidden',
      compute(
        given(
          'func_qymYm6wa6QzFxa6TwFtwyA',
          when(
            input('Data', app('selectores', 'PRECIO_PIEZA')),
            '>',
            '0',
            [given('func_5U9tWhB8a24CM4gHfx7RA', give(false))],
            [given('func_sqpQsBV65jZCwohsfsTezw', give(true))],
          ),
        ),
      ),
    ),
    'peso/pieza',
  ),
  ...showHeart,
  ...rememberProduct,
  given('func_rrJMMRM58DXVC8Gg67VRuY', modify(product.comment, 'value', ''), 'comentario'),
  ...openQuantity,
];

const VIEWER = 'func_93ZFAFWrDm3Dz6keuRu3tH';
export const showPhoto = given(
  VIEWER,
  showImageViewer(
    { urls: input('Data', 'URLS512') },
    { onError: [given('func_mrMdK2G1bwBtov8mdLGtTe', toast(out(VIEWER)))] },
  ),
  'Show image viewer',
);
