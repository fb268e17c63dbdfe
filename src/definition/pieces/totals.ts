import type { Steps } from '../author';
import type { ControlSource } from '../pageSource';

import { bottomBar, button, row, text, view } from './elements';

const amountText = (id: string, look: Parameters<typeof text>[1]) => text('', { id, ...look });

/** A sum and what it is for. */
export const amount = (label: string, id: string) =>
  row(
    { justify: 'between', margin: [0, 0, 8, 0] },
    text(label, { color: 'black.600' }),
    amountText(id, {}),
  );

/** The sum to pay. */
export const total = (label: string, id: string) =>
  row(
    { justify: 'between', align: 'end', margin: [12, 0, 8, 0] },
    text(label, { size: 18, bold: true, margin: [0, 0, 2, 0] }),
    amountText(id, { size: 24, bold: true }),
  );

/** The way on beside a large price, which may reach $99,999.99 in large letters. */
export const buttonByPrice = (label: string, onPress: Steps, id?: string) =>
  button(label, { id, width: '44%', onPress });

/** The bottom bar of a page that adds up one price. */
export const priceBar = (priceId: string, ...way: Parameters<typeof buttonByPrice>) =>
  bottomBar(
    view(
      {},
      text('Total', { size: 14, color: 'black.600' }),
      text('', { id: priceId, size: 24, bold: true }),
    ),
    buttonByPrice(...way),
  );

/** Stands at the bottom of the page with the sums and the way on. */
export const totalsSheet = (...children: ControlSource[]) =>
  view(
    {
      foot: true,
      absolute: { left: 0, right: 0, bottom: 0 },
      padding: [20, 16, 16, 16],
      radius: [24, 24, 0, 0],
      background: 'white',
      shadow: 'bottomBar',
    },
    ...children,
  );
