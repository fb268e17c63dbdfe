import { answer, given, input, result, run, type Steps } from '../../author';
import { keepValues } from '../../checkout/confirmedOrder';
import { CHECKED, NO_PRODUCTS } from '../../checkout/placement';
import { controls } from '../../controlIds';
import { sendAlert } from '../../kinds';
import { closeLoader, ifEmpty, modify } from '../../steps';
import { withMoney } from '../../texts';

export const kept: Steps = [
  given(
    'func_61A9TrYXiS3Rutd9bPiuHB',
    ifEmpty(
      input('Total'),
      [sendAlert({ subtitle: NO_PRODUCTS }), closeLoader()],
      [run(keepValues), run(CHECKED), closeLoader()],
    ),
    'total',
  ),
  given(
    'func_efy8qAFZ3xNAPzQv2EfFUp',
    withMoney(input('Total'), [modify(controls.archive.total, 'text', result())]),
    'total',
  ),
  given('func_7QDuhx7psXhonk6gsYj1E9', answer('onPrecio', '55')),
];
