import { app, compute, give, given, input, last, result, run, type Steps } from '../author';
import { openQuantity } from '../cart/openQuantity';
import { readPiecePrice } from '../cart/quantity';
import { controls } from '../controlIds';
import { recordId } from '../ids';
import { getScreenDimention, showImageViewer } from '../kinds';
import { pages } from '../pageIds';
import { ifEmpty, modify, runScript, toast, when } from '../steps';

import { showHeart } from './favourites';
import { noteTold, rememberProduct } from './lastViewed';
import { showOnProductPage } from './openProduct';
import { readAnew } from './readAnew';

const { product } = controls;

/** What a product page shows between its picture and the end of the quantity, with its bars. */
const BELOW = 452;

const FILL = recordId('product on its page');
/** Each time the page shows, also for a product that the shopper goes back to. */
export const showProduct: Steps = [
  given(FILL, ifEmpty(input('Data'), undefined, fillPage())),
  // the list that led here may be newer than any remembered answer
  readAnew(
    { page: pages.product, value: 'Data' },
    [noteTold, run(FILL)],
    [noteTold, ...rememberProduct],
  ),
];

/** All products share the page's controls, so nothing of the last one may stay. */
function fillPage(): Steps {
  return [
    fitPicture(),
    ...showOnProductPage('Data'),
    modify(product.linePrice, 'text', ''),
    modify(product.piecePrice, 'text', ''),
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
}

/** On low phones the picture leaves room for price and quantity. */
function fitPicture() {
  return getScreenDimention(
    {},
    {
      success: [
        runScript(`return Math.max(120, Math.min(296, args.height - ${BELOW}));`, {
          height: result('height'),
        }),
        modify(product.picture, 'style.height.value', last()),
      ],
    },
  );
}

const VIEWER = 'func_93ZFAFWrDm3Dz6keuRu3tH';
export const showPhoto = given(
  VIEWER,
  showImageViewer(
    { urls: input('Data', 'URLS512') },
    { onError: [given('func_mrMdK2G1bwBtov8mdLGtTe', toast('Este producto no tiene foto'))] },
  ),
  'Show image viewer',
);
