import {
  app,
  as,
  call,
  custom,
  given,
  input,
  last,
  out,
  result,
  type Step,
  type Steps,
} from '../author';
import { roundToCents } from '../cart/subtotal';
import { arithmetic, setAppValue } from '../kinds';
import { processes } from '../processes';
import { closeLoader, set, tellBriefly, when, whenOnTop } from '../steps';

/** Counts the requests for a delivery cost in the whole app, to recognise stale responses. */
const QUESTION = 'consulta de envio';

/** Shown in place of a delivery cost that is not known yet. */
export const UNKNOWN_CHARGE = 'Por calcular';

const noTax = given('func_pt1ZfP6yZDAQKcLM3ejokC', set('IVA', '0'), 'Iva');

interface Totals {
  page: string;
  /** Ids for the steps that request the delivery cost, add it up, and store both results. */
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
export const askForTotals = ({ page, ids, clear, show, showUnknown }: Totals): Step => {
  const { cost, total, keepCost, keepTotal } = ids;
  const tellWhy = [...show, tellBriefly(out(cost))];
  return askInTime(page, (inTime) => [
    set('Total', ''),
    ...clear,
    given(
      cost,
      call(
        processes.shippingCost,
        { 'Negocio id': custom('sucursal'), Subtotal: input('Subtotal') },
        {
          Costo: inTime(
            given(
              total,
              arithmetic({ a: 0, b: input('Subtotal'), c: out(cost), operator: '+' }),
              'Total',
            ),
            given(keepCost, set('Envio', out(cost))),
            roundToCents(out(total)),
            given(keepTotal, set('Total', last())),
            set('total_conekta', input('Total')),
            noTax,
            ...show,
            closeLoader(),
          ),
          // `confirmOrder` then asks for an address or requests the delivery cost again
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
      { a: app(QUESTION), b: 1, operator: '+' },
      {
        onResult: [
          setAppValue({ key: QUESTION, value: result() }),
          ...ask((...steps) => [
            when(app(QUESTION), '==', out('question'), [whenOnTop(page, steps)]),
          ]),
        ],
      },
    ),
  );
}
