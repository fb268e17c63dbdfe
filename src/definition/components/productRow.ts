import type { ControlSource } from '../pageSource';

import { list, picture, productGround, text, view } from './elements';

type Ids = Record<'item' | 'list' | 'name' | 'picture' | 'price', string>;

/** A row of products, each with picture, price, an optional `offer` and name. */
export const productRow = (
  ids: Ids,
  { side, height, offer }: { side: number; height: number; offer?: ControlSource },
) =>
  list(
    { id: ids.list, isHorizontal: true, height, heightAuto: true, padding: [0, 0, 0, 10] },
    view(
      { id: ids.item, width: side + 12, height, heightAuto: true, padding: [0, 6] },
      productGround({ absolute: { left: 6, top: 0 }, width: side, height: side, radius: 20 }),
      picture(undefined, { id: ids.picture, width: side, height: side, radius: 20 }),
      text('', { id: ids.price, size: 18, bold: true, margin: [10, 0, 0, 0] }),
      offer,
      text('', {
        id: ids.name,
        size: 14,
        color: 'black.700',
        numberOfLines: 3,
        margin: [4, 0, 0, 0],
      }),
    ),
  );
