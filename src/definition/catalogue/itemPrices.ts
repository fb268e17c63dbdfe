import { concat, globalFormatter } from '../builtInFunctions';
import { compute, item, out, result, returnValue, withId } from '../dsl';
import { ifEmpty } from '../steps';

const noPrice = withId('func_67crrS2RDGCjbvzkJmf6Gt', returnValue('Sin precio'));

/** The price of an item that costs the same in all branches. */
export const singlePrice = compute(
  withId(
    'func_57fDWUJAJCESN13VSXJsGi',
    ifEmpty(
      item('Precio'),
      [noPrice],
      [
        withId(
          'func_h6bzw6VPNcAnEGBTE6LjuT',
          globalFormatter(
            { originData: item('Precio'), originType: 'number', targetType: 'moneyNumber' },
            {
              success: [
                withId('func_hcLzM5TmuQb316eTygSPt2', concat({ value1: '$', value2: result() })),
                withId(
                  'func_vV5EHX3cVmxL3s4B9gpnpT',
                  returnValue(out('func_hcLzM5TmuQb316eTygSPt2')),
                ),
              ],
              error: [noPrice],
            },
          ),
        ),
      ],
    ),
  ),
);
