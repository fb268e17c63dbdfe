import { arithmetic, setAppValue } from '../builtInFunctions';
import { roundToCents } from '../cart/subtotal';
import {
  appValue,
  as,
  call,
  input,
  last,
  memberData,
  out,
  result,
  withId,
  type Step,
  type Steps,
} from '../dsl';
import { processes } from '../processes';
import { closeLoader, endWithToast, set, when, whenOnTop } from '../steps';

/** Counts the requests for a delivery cost in the whole app, to recognise stale responses. */
const QUESTION = 'consulta de envio';

/** Shown in place of a delivery cost that is not known yet. */
export const UNKNOWN_CHARGE = 'Por calcular';

const noTax = withId('func_pt1ZfP6yZDAQKcLM3ejokC', set('IVA', '0'), 'Iva');

interface Totals {
  page: string;
  /**
   * Ids of the steps that request the delivery cost (`cost`), add it to the subtotal (`total`) and
   * store the two results (`keepCost`, `keepTotal`).
   */
  ids: Record<'cost' | 'total', string> & Partial<Record<'keepCost' | 'keepTotal', string>>;
  /** Removes the previous totals from the page. */
  clear: Steps;
  /** Shows the new totals, which are stored as values of the page. */
  show: Steps;
  /** Replaces `show` and the error message if the delivery cost is unknown. */
  showUnknown?: Steps;
}

/**
 * Adds the delivery cost to the `Subtotal`, stores the totals as values of the page and closes the
 * loader. Until then the total is empty, so that nobody orders at an outdated price.
 */
export const updateTotals = ({ page, ids, clear, show, showUnknown }: Totals): Step => {
  const { cost, total, keepCost, keepTotal } = ids;
  const tellWhy = [...show, endWithToast(out(cost))];
  return askInTime(page, (inTime) => [
    set('Total', ''),
    ...clear,
    withId(
      cost,
      call(
        processes.shippingCost,
        { 'Negocio id': memberData('sucursal'), Subtotal: input('Subtotal') },
        {
          Costo: inTime(
            withId(
              total,
              arithmetic({ a: 0, b: input('Subtotal'), c: out(cost), operator: '+' }),
              'Total',
            ),
            withId(keepCost, set('Envio', out(cost))),
            roundToCents(out(total)),
            withId(keepTotal, set('Total', last())),
            set('total_conekta', input('Total')),
            noTax,
            ...show,
            closeLoader(),
          ),
          // an empty `Envio` makes `confirmOrder` ask for an address or request the cost again
          onError: inTime(
            set('Envio', ''),
            set('Total', input('Subtotal')),
            ...(showUnknown ?? tellWhy),
            closeLoader(),
          ),
        },
      ),
    ),
  ]);
};

/**
 * Ignores stale responses: `inTime` runs its steps only for the latest request, and only while the
 * page that sent it is on top.
 */
function askInTime(page: string, ask: (inTime: (...steps: Steps) => Steps) => Steps): Step {
  return as(
    'question',
    arithmetic(
      { a: appValue(QUESTION), b: 1, operator: '+' },
      {
        onResult: [
          setAppValue({ key: QUESTION, value: result() }),
          ...ask((...steps) => [
            when(appValue(QUESTION), '==', out('question'), [whenOnTop(page, steps)]),
          ]),
        ],
      },
    ),
  );
}
