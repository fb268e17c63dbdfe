import { compute, give, given, item, out, result } from '../author';
import { concat, globalFormatter } from '../kinds';
import { ifEmpty } from '../steps';

const noPrice = given('func_67crrS2RDGCjbvzkJmf6Gt', give('Sin precio'));

/** The price of an item that costs the same in all branches. */
export const singlePrice = compute(
  given(
    'func_57fDWUJAJCESN13VSXJsGi',
    ifEmpty(
      item('Precio'),
      [noPrice],
      [
        given(
          'func_h6bzw6VPNcAnEGBTE6LjuT',
          globalFormatter(
            { originData: item('Precio'), originType: 'number', targetType: 'moneyNumber' },
            {
              success: [
                given('func_hcLzM5TmuQb316eTygSPt2', concat({ value1: '$', value2: result() })),
                given('func_vV5EHX3cVmxL3s4B9gpnpT', give(out('func_hcLzM5TmuQb316eTygSPt2'))),
              ],
              error: [noPrice],
            },
          ),
        ),
      ],
    ),
  ),
);
