import { given, input, out, run, type Steps } from '../author';
import { openQuantity } from '../cart/quantity';
import { controls } from '../controlIds';
import { showImageViewer } from '../kinds';
import { modify, set, toast } from '../steps';

import { showHeart } from './favourites';
import { rememberProduct } from './lastViewed';
import { showOnProductPage } from './openProduct';

const { product } = controls;

/**
 * Each time the page shows. All products share its controls, also the one that the shopper goes
 * back to, so nothing of the last one may stay.
 */
export const showProduct: Steps = [
  ...showOnProductPage('Data'),
  modify(product.linePrice, 'text', ''),
  modify(product.piecePrice, 'text', ''),
  run('func_fKtTjManS5nc8pV9eqR9uT'), // unit of sale
  set('GuardoPZ'), // pieces chosen before the shopper looked at the cart
  run('func_opgVeZACmW2LjaKzvoQnHt'), // piece price
  run('func_uxxWwJJgv8sFPTjXu7NkEL'), // weight or pieces
  ...showHeart,
  ...rememberProduct,
  run('func_rrJMMRM58DXVC8Gg67VRuY'), // empty comment
  ...openQuantity,
];

const VIEWER = 'func_93ZFAFWrDm3Dz6keuRu3tH';
export const handlers: Steps = [
  given(
    VIEWER,
    showImageViewer(
      { urls: input('Data', 'URLS512') },
      { onError: [given('func_mrMdK2G1bwBtov8mdLGtTe', toast(out(VIEWER)))] },
    ),
    'Show image viewer',
  ),
];
