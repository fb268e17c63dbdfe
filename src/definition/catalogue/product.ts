import { getScreenDimention, showImageViewer } from '../builtInFunctions';
import { openQuantity } from '../cart/openQuantity';
import { readPiecePrice } from '../cart/quantity';
import { controls } from '../controlIds';
import {
  appValue,
  compute,
  control,
  input,
  last,
  result,
  returnValue,
  run,
  withId,
  type Steps,
} from '../dsl';
import { recordId } from '../ids';
import { pages } from '../pageIds';
import { ifEmpty, modify, runScript, toast, when } from '../steps';

import { showHeart } from './favourites';
import { notePriceCheck, rememberProduct } from './lastViewed';
import { showOnProductPage } from './openProduct';
import { refreshProduct } from './refreshProduct';

const { product } = controls;

/** Height in px that the page needs besides the picture: for bars, name, price and quantity. */
const OTHER_HEIGHT = 452;

const FILL = recordId('product on its page');
/** Runs each time the page is shown, also when the shopper comes back to it. */
export const showProduct: Steps = [
  withId(FILL, ifEmpty(input('Data'), undefined, fillPage())),
  // no `maxAge`: a cached response could be older than the data that the previous page passed on
  refreshProduct(
    { page: pages.product, value: 'Data' },
    [notePriceCheck, run(FILL)],
    [notePriceCheck, ...rememberProduct],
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
    withId(
      'func_uxxWwJJgv8sFPTjXu7NkEL',
      modify(
        product.unitTabs,
        'isHidden',
        compute(
          withId(
            'func_qymYm6wa6QzFxa6TwFtwyA',
            when(
              input('Data', appValue('selectores', 'PRECIO_PIEZA')),
              '>',
              '0',
              [withId('func_5U9tWhB8a24CM4gHfx7RA', returnValue(false))],
              [withId('func_sqpQsBV65jZCwohsfsTezw', returnValue(true))],
            ),
          ),
        ),
      ),
      'peso/pieza',
    ),
    ...showHeart,
    ...rememberProduct,
    withId('func_rrJMMRM58DXVC8Gg67VRuY', modify(product.comment, 'value', ''), 'comentario'),
    ...openQuantity,
  ];
}

/**
 * Reduces the picture's height in low windows, so that price and quantity stay visible. If the
 * window is also wide, reduces the width, too: otherwise the picture would lose its top and bottom.
 */
function fitPicture() {
  return getScreenDimention(
    {},
    {
      success: [
        runScript(
          `const most = args.width < 480 ? 296 : 372;
          return Math.max(120, Math.min(most, args.height - ${OTHER_HEIGHT}));`,
          { width: result('width'), height: result('height') },
        ),
        modify(product.picture, 'style.height.value', last()),
        runScript('return args.width < 480 ? 100 : Math.min(100, 0.28 * args.height);', {
          width: result('width'),
          height: control(product.picture, 'style.height.value'),
        }),
        modify(product.frame, 'style.width.value', last()),
      ],
    },
  );
}

export const showPhoto = withId(
  'func_93ZFAFWrDm3Dz6keuRu3tH',
  showImageViewer(
    { urls: input('Data', 'URLS512') },
    { onError: [withId('func_mrMdK2G1bwBtov8mdLGtTe', toast('Este producto no tiene foto'))] },
  ),
  'Show image viewer',
);
