import { compute, give, given, item, out } from '../author';
import { concat, globalFormatter } from '../kinds';
import { ifEmpty } from '../steps';

const NO_PRICE = 'Sin precio';

/** Of items with one price for all branches. */
export const singlePrice = compute(
  given(
    'func_57fDWUJAJCESN13VSXJsGi',
    ifEmpty(
      item('Precio'),
      [given('func_67crrS2RDGCjbvzkJmf6Gt', give(NO_PRICE))],
      [
        given(
          'func_h6bzw6VPNcAnEGBTE6LjuT',
          globalFormatter({
            originData: item('Precio'),
            originType: 'number',
            targetType: 'moneyNumber',
          }),
        ),
        given(
          'func_hcLzM5TmuQb316eTygSPt2',
          concat({ value1: '$', value2: out('func_h6bzw6VPNcAnEGBTE6LjuT') }),
        ),
        given('func_vV5EHX3cVmxL3s4B9gpnpT', give(out('func_hcLzM5TmuQb316eTygSPt2'))),
      ],
    ),
  ),
);
