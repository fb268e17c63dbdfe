import { buildSettings } from '@/shell/buildSettings';

import { call, custom, item, result, type Steps, type Value } from '../author';
import { pages } from '../pageIds';
import { processes } from '../processes';
import { algolia } from '../services/algolia';
import { closeLoader, openLoader, push } from '../steps';

interface Opening {
  /** The quantity of a cart line, in grams or pieces. */
  quantity?: Value;
  /** What the shopper is told when the product is gone. */
  failed?: Steps;
}

/** Opens a product of the cart or of the favourites with the prices of now. */
export const openByCode = (code: Value, { quantity, failed = [] }: Opening = {}): Steps => [
  openLoader(),
  algolia.getObject(
    { indexName: buildSettings.productIndex, objectID: code },
    {
      success: [
        call(processes.openProduct, {
          objectID: code,
          productos: result('data'),
          CantidadInicio: quantity,
        }),
        closeLoader(),
      ],
      error: [closeLoader(), ...failed],
    },
  ),
];

/** Opens the product of an order's line as the member's branch sells it now. */
export const openOrderLine: Steps = [
  openLoader(),
  algolia.getObject(
    { indexName: custom('sucursal'), objectID: item('Codigo') },
    {
      success: [
        push(pages.product, {
          Data: result('data'),
          ProductoID: item('Codigo'),
          CantidadInicio: item('CantidadGRPZ'),
        }),
        closeLoader(),
      ],
      error: [closeLoader()],
    },
  ),
];
