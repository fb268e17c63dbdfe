import { buildSettings } from '@/shell/buildSettings';

import {
  app,
  as,
  call,
  event,
  given,
  input,
  now,
  out,
  result,
  template,
  type Steps,
  type Value,
} from '../author';
import { NO_ANSWER, NOT_FOUND } from '../catalogue/openProduct';
import { confirmationAlert } from '../kinds';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { algolia } from '../services/algolia';
import {
  back,
  closeLoader,
  ifEmpty,
  openLoader,
  replaceTop,
  runScript,
  set,
  tellBriefly,
  when,
  whenOnTop,
} from '../steps';

import { filterText } from './filters';

const SEEN = 'visto';
export const noteSeen = set(SEEN, now);
const LAST = 'leído';
/** What was not found still lies before the camera. */
const scanOn = whenOnTop(pages.scanner, [replaceTop(pages.scanner, { [LAST]: input('Lectura') })]);

/**
 * What the camera of the scanner page does with a code; it takes one at a time. Whoever comes back
 * from a product that still lies before the camera does not want it again.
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
            base: app('baseQuery'),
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
              [tellBriefly(NOT_FOUND), scanOn],
            ),
          ],
        },
      ),
    ),
  ],
};

/** A question, since the camera reads on behind a notice: until it is answered no code counts. */
function askToRetry(): Steps {
  return [
    closeLoader(),
    confirmationAlert(
      { ...NO_ANSWER, acceptText: 'Reintentar', cancelText: 'Cancelar' },
      { onAccept: [openLoader(), lookUp(input('Lectura'))], onCancel: [scanOn] },
    ),
  ];
}

/** The scanner's way back is the same wherever it was opened. */
export const leaveScanner = given(
  'func_d5XnM47mvW8ae2N8vHBsCV',
  when(
    input('desdeCodigoBarras'),
    '==',
    true,
    [given('func_uQXKxTfphz7t8ABegaGzsi', back())],
    [
      when(
        input('desdeMenu'),
        '==',
        true,
        [back()],
        [given('func_u8gGHVwXNqJv4QGvTxMkgV', back())],
      ),
    ],
  ),
  'desde código de barras',
);
