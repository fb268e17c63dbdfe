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

/** Height in px of everything but the picture that must be visible: bars, name, price, quantity. */
const BELOW = 452;

const FILL = recordId('product on its page');
/** Runs each time the page is shown, also when the shopper comes back to it. */
export const showProduct: Steps = [
  given(FILL, ifEmpty(input('Data'), undefined, fillPage())),
  // no `maxAge`: a cached answer could be older than the list that led here
  readAnew(
    { page: pages.product, value: 'Data' },
    [noteTold, run(FILL)],
    [noteTold, ...rememberProduct],
  ),
];

/** Fills or clears every control, because all products share the controls of this page. */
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

/**
 * Shrinks the picture on small screens, so that price and quantity stay visible. It is higher on
 * the wide pages of tablets and computers, where it would otherwise lose its top and bottom.
 */
function fitPicture() {
  return getScreenDimention(
    {},
    {
      success: [
        runScript(
          `const most = args.width < 480 ? 296 : 372;
          return Math.max(120, Math.min(most, args.height - ${BELOW}));`,
          { width: result('width'), height: result('height') },
        ),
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
