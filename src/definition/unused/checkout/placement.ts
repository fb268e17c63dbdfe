import { sendAlert } from '../../builtInFunctions';
import { captureConfirmedValues } from '../../checkout/confirmedOrder';
import { CHECKED, NO_PRODUCTS } from '../../checkout/placement';
import { controls } from '../../controlIds';
import { input, result, run, runCallback, withId, type Steps } from '../../dsl';
import { closeLoader, ifEmpty, modify } from '../../steps';
import { withMoney } from '../../texts';

export const kept: Steps = [
  withId(
    'func_61A9TrYXiS3Rutd9bPiuHB',
    ifEmpty(
      input('Total'),
      [sendAlert({ subtitle: NO_PRODUCTS }), closeLoader()],
      [run(captureConfirmedValues), run(CHECKED), closeLoader()],
    ),
    'total',
  ),
  withId(
    'func_efy8qAFZ3xNAPzQv2EfFUp',
    withMoney(input('Total'), [modify(controls.archive.total, 'text', result())]),
    'total',
  ),
  withId('func_7QDuhx7psXhonk6gsYj1E9', runCallback('onPrecio', '55')),
];
