import { app, as, dbPath, input, out, result, type Steps } from '../author';
import { getDataDB } from '../kinds';
import { runCode } from '../scripts';
import { set, whenOnTop } from '../steps';

import { updateShown } from './readAnew.script';

interface Shown {
  page: string;
  /** The page value that holds the product. */
  value: 'Data' | 'Producto';
  /** In seconds, that of a remembered answer; on a silent line any age will do. */
  maxAge?: string;
}

/**
 * A page may show a product as a list or the device knew it days ago. Where the store sells it
 * otherwise by now, the page value changes, and these steps run with the new product.
 */
export const readAnew = ({ page, value, maxAge }: Shown, changed: Steps, same: Steps = []) =>
  as(
    'read',
    getDataDB(
      { pathOnDb: dbPath(['Productos', input(value, 'CODIGO')]), timeToRefresh: maxAge },
      {
        successProcess: [
          whenOnTop(page, [
            runCode(
              updateShown,
              { shown: input(value), read: out('read'), columns: app('selectores') },
              { another: [], same, changed: [set(value, result()), ...changed] },
            ),
          ]),
        ],
      },
    ),
  );
