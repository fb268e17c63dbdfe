import { answer, app, given, input, out, result, template, type Steps } from '../author';
import { chooseColumns } from '../catalogue/branchColumns';
import { concat, setAppValue } from '../kinds';
import type { Bodies } from '../processes';
import { runCode } from '../scripts';
import { algolia } from '../services/algolia';

import { updateAreas } from './deliveryArea';
import { findOpenBranch } from './nearest.script';

/** The app value that holds the code of a branch which a page has found closed. */
export const CLOSED_BRANCH = 'sucursal cerrada';

/** Searches find what the branch has in stock and gives a price. */
export const searchBase = setAppValue({
  key: 'baseQuery',
  value: template('EXISTENCIA_${sucursal}>0 AND PRECIO_${sucursal}>0', {
    sucursal: app('sucursal'),
  }),
});

/** What products and shipping read of the chosen branch; runs wherever the branch changes. */
export const branchValues: Steps = [...chooseColumns, searchBase, updateAreas];

const POINT = 'func_vDwEdYgbc36T6d34jz3aM1';
const SEARCH = 'func_rXtJUkfih4UaJ462W1YM5U';
const notFound = answer('Error', 'Inténtelo nuevamente');

export const bodies: Bodies = {
  nearestBranch: [
    given(POINT, concat({ value1: input('latitude'), value2: ',', value3: input('longitude') })),
    given(
      SEARCH,
      algolia.search(
        {
          indexName: 'TIENDAS',
          'latitude, longitude': out(POINT),
          'radius (meters)': '1000000',
        },
        {
          // an empty answer would take the member's branch away
          success: [
            runCode(
              findOpenBranch,
              { hits: result('result.hits'), closed: app(CLOSED_BRANCH) },
              {
                nearest: [
                  given(
                    'func_3WJhJuyms2VesnqYfwckZE',
                    answer('Sucursal', out(SEARCH, 'result.hits.0')),
                  ),
                ],
                next: [answer('Sucursal', result())],
                none: [notFound],
              },
            ),
          ],
          error: [notFound],
        },
      ),
    ),
  ],
};
