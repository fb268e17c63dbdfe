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

/** The last question in the whole app for the cost of a delivery. */
const QUESTION = 'consulta de envio';

/** Stands for a delivery that nobody could price yet. */
export const UNKNOWN_CHARGE = 'Por calcular';

const noTax = given('func_pt1ZfP6yZDAQKcLM3ejokC', set('IVA', '0'), 'Iva');

interface Totals {
  page: string;
  /** Of the call that asks what the delivery costs, of the sum with it, and of how both are kept. */
  ids: Record<'cost' | 'total', string> & Partial<Record<'keepCost' | 'keepTotal', string>>;
  /** Takes the sums of before from the page. */
  clear: Steps;
  /** Writes the sums that the page values hold. */
  show: Steps;
  /** For a page that does not tell why a delivery could not be priced. */
  showUnknown?: Steps;
}

/**
 * Adds the delivery to the `Subtotal`, keeps the sums as page values and closes the loader. Until
 * they are known the total is empty, so that nobody orders at a price of before.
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
          // without a delivery charge the order stops and asks for an address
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
 * Answers can overtake each other, or find another page on top: `inTime` runs its steps only for
 * the answer to the last question, while the page that asked still shows.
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
