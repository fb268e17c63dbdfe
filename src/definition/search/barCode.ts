import { buildSettings } from '@/shell/buildSettings';

import { confirmationAlert } from '../builtInFunctions';
import { NO_ANSWER, NOT_FOUND } from '../catalogue/openProduct';
import {
  appValue,
  as,
  call,
  event,
  input,
  now,
  out,
  result,
  template,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { algolia } from '../services/algolia';
import {
  back,
  closeLoader,
  endWithToast,
  ifEmpty,
  openLoader,
  replaceTop,
  runScript,
  set,
  when,
  whenOnTop,
} from '../steps';

import { filterText } from './filters';

const SEEN = 'visto';
export const noteSeen = set(SEEN, now);
const LAST = 'leído';
/** Restarts the scanner, but skips the last code as long as it stays in front of the camera. */
const scanOn = whenOnTop(pages.scanner, [replaceTop(pages.scanner, { [LAST]: input('Lectura') })]);

/**
 * Runs when the camera has read a bar code. Ignores further codes until this one is processed. Also
 * ignores the last code while it stays in view, so that its product does not open again when the
 * shopper comes back from it.
 */
export const readBarCode: Steps = [
  when(input('lectura'), '==', false, [
    runScript(
      `const isStillThere = args.code === args.last && Math.abs(args.now - args.seen) < 3000;
corvane.fn.callCallback(isStillThere ? 'same' : 'other');`,
      { code: event('data'), last: input(LAST), now, seen: input(SEEN) },
      { same: [noteSeen], other: searchCode() },
    ),
  ]),
];

function searchCode(): Steps {
  return [
    openLoader(),
    set('lectura', true),
    set(LAST, event('data')),
    ifEmpty(event('data'), [closeLoader()], [lookUp(event('data'))]),
  ];
}

function lookUp(code: Value) {
  return call(processes.searchScannedCode, { Lectura: code, desdeMenu: input('desdeMenu') });
}

export const bodies: Bodies = {
  searchScannedCode: [
    as(
      'found',
      algolia.search(
        {
          indexName: buildSettings.productIndex,
          filters: template('${base} AND CODIGO:${code}', {
            base: appValue('baseQuery'),
            code: filterText(input('Lectura')),
          }),
        },
        {
          error: askToRetry(),
          success: [
            when(
              result('result.hits.length'),
              '>',
              '0',
              [
                call(processes.saveRecentSearch, {
                  query: out('found', 'result.hits.0.DESCRIPCION'),
                  nbHits: out('found', 'result.nbHits'),
                }),
                call(processes.openProduct, {
                  desdeCodigoBarras: true,
                  objectID: input('Lectura'),
                  productos: out('found', 'result.hits.0'),
                }),
                closeLoader(),
              ],
              [endWithToast(NOT_FOUND), scanOn],
            ),
          ],
        },
      ),
    ),
  ],
};

/** Offers to repeat the search. The scanner reads no other code until the shopper has answered. */
function askToRetry(): Steps {
  return [
    closeLoader(),
    confirmationAlert(
      { ...NO_ANSWER, acceptText: 'Reintentar', cancelText: 'Cancelar' },
      { onAccept: [openLoader(), lookUp(input('Lectura'))], onCancel: [scanOn] },
    ),
  ];
}

/**
 * Always goes back. The conditions make no difference: they are only here because the ids of their
 * steps are known outside this project.
 */
export const leaveScanner = withId(
  'func_d5XnM47mvW8ae2N8vHBsCV',
  when(
    input('desdeCodigoBarras'),
    '==',
    true,
    [withId('func_uQXKxTfphz7t8ABegaGzsi', back())],
    [
      when(
        input('desdeMenu'),
        '==',
        true,
        [back()],
        [withId('func_u8gGHVwXNqJv4QGvTxMkgV', back())],
      ),
    ],
  ),
  'desde código de barras',
);
