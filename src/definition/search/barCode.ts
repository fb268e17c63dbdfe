import { buildSettings } from '@/shell/buildSettings';

import { app, as, call, event, given, input, last, out, result, type Steps } from '../author';
import { concat, sendAlert, setPageValue } from '../kinds';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { algolia } from '../services/algolia';
import { back, closeLoader, ifEmpty, replaceTop, toast, when } from '../steps';

import { filterText } from './filters';

const NOT_FOUND = 'Producto no encontrado';

/** What the camera of the scanner page does with a code; it takes one at a time. */
export const readBarCode: Steps = [
  when(input('lectura'), '==', false, [
    call(processes.showLoader),
    setPageValue({ key: 'lectura', value: true }),
    ifEmpty(
      event('data'),
      [call(processes.hideLoader)],
      [
        call(processes.searchScannedCode, {
          Lectura: event('data'),
          desdeMenu: input('desdeMenu'),
        }),
      ],
    ),
  ]),
];

export const bodies: Bodies = {
  searchScannedCode: [
    concat({
      value1: app('baseQuery'),
      value2: ' AND CODIGO:',
      value3: filterText(input('Lectura')),
    }),
    as(
      'found',
      algolia.search(
        { indexName: buildSettings.productIndex, filters: last() },
        {
          error: [call(processes.hideLoader), sendAlert({ title: NOT_FOUND })],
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
                call(processes.hideLoader),
              ],
              [call(processes.hideLoader), toast(NOT_FOUND), replaceTop(pages.scanner)],
            ),
          ],
        },
      ),
    ),
  ],

  openProductByCode: [
    algolia.getObject(
      { indexName: buildSettings.productIndex, objectID: input('Codigo') },
      {
        success: [
          call(processes.openProduct, { objectID: input('Codigo'), productos: result('data') }),
          closeLoader(),
        ],
        error: [sendAlert({ title: NOT_FOUND }), closeLoader()],
      },
    ),
  ],
};

/** The scanner's way back is the same wherever it was opened. */
export const handlers: Steps = [
  given(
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
  ),
];
