import { concat, setAppValue } from '../builtInFunctions';
import { chooseColumns } from '../catalogue/branchColumns';
import { appValue, input, out, result, runCallback, template, withId, type Steps } from '../dsl';
import type { Bodies } from '../processes';
import { runCode } from '../scripts';
import { algolia } from '../services/algolia';

import { updateAreas } from './deliveryArea';
import { findOpenBranch } from './nearest.script';

/** Name of the app value for the code of a branch that has turned out to be closed. */
export const CLOSED_BRANCH = 'sucursal cerrada';

/** Limits searches to products with stock and a price in the chosen branch. */
export const searchBase = setAppValue({
  key: 'baseQuery',
  value: template('EXISTENCIA_${sucursal}>0 AND PRECIO_${sucursal}>0', {
    sucursal: appValue('sucursal'),
  }),
});

/** After a change of branch, updates the app values that products and shipping read. */
export const branchValues: Steps = [...chooseColumns, searchBase, updateAreas];

const POINT = 'func_vDwEdYgbc36T6d34jz3aM1';
const SEARCH = 'func_rXtJUkfih4UaJ462W1YM5U';
const notFound = runCallback('Error', 'Inténtelo nuevamente');

export const bodies: Bodies = {
  nearestBranch: [
    withId(POINT, concat({ value1: input('latitude'), value2: ',', value3: input('longitude') })),
    withId(
      SEARCH,
      algolia.search(
        {
          indexName: 'TIENDAS',
          'latitude, longitude': out(POINT),
          'radius (meters)': '1000000',
        },
        {
          success: [answerOpenBranch()],
          error: [notFound],
        },
      ),
    ),
  ],
};

/**
 * Returns the nearest open branch. If there is none, runs `Error`, so that the member keeps her
 * branch.
 */
function answerOpenBranch() {
  const nearest = runCallback('Sucursal', out(SEARCH, 'result.hits.0'));
  return runCode(
    findOpenBranch,
    { hits: result('result.hits'), closed: appValue(CLOSED_BRANCH) },
    {
      nearest: [withId('func_3WJhJuyms2VesnqYfwckZE', nearest)],
      next: [runCallback('Sucursal', result())],
      none: [notFound],
    },
  );
}
