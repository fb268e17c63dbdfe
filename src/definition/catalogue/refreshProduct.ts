import { getDataDB } from '../builtInFunctions';
import { appValue, as, dbPath, input, out, result, type Steps } from '../dsl';
import { runCode } from '../scripts';
import { set, whenOnTop } from '../steps';

import { updateShown } from './refreshProduct.script';

interface Shown {
  page: string;
  /** The page value that holds the product. */
  value: 'Data' | 'Producto';
  /** Maximum age of a cached answer, in seconds. Without a connection any age is accepted. */
  maxAge?: string;
}

/**
 * Reads the product on a page again, because its data may be days old. If the product has changed,
 * updates the page value and runs `changed`.
 */
export const refreshProduct = ({ page, value, maxAge }: Shown, changed: Steps, same: Steps = []) =>
  as(
    'read',
    getDataDB(
      { pathOnDb: dbPath(['Productos', input(value, 'CODIGO')]), timeToRefresh: maxAge },
      {
        successProcess: [
          whenOnTop(page, [
            runCode(
              updateShown,
              { shown: input(value), read: out('read'), columns: appValue('selectores') },
              { another: [], same, changed: [set(value, result()), ...changed] },
            ),
          ]),
        ],
      },
    ),
  );
