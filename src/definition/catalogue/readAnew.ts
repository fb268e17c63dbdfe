import { app, as, dbPath, input, out, result, type Steps } from '../author';
import { getDataDB } from '../kinds';
import { runScript, set, whenOnTop } from '../steps';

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
            runScript(
              `
const { shown, read, columns } = args;
const now = Object.assign({}, shown, read);
// an offer can have been taken back
Object.values(columns).forEach((name) => { if (!(name in read)) delete now[name]; });
if (read.CODIGO !== shown.CODIGO) return; // the shopper may have opened another one meanwhile
const isSame = JSON.stringify(now) === JSON.stringify(shown);
corvane.fn.callCallback(isSame ? 'same' : 'changed', now);`,
              { shown: input(value), read: out('read'), columns: app('selectores') },
              { same, changed: [set(value, result()), ...changed] },
            ),
          ]),
        ],
      },
    ),
  );
