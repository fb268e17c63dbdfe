import type { ControlSource } from '../pageSource';

import { bottomBar, button, row, text, view } from './elements';

const amountText = (id: string, look: Parameters<typeof text>[1]) => text('', { id, ...look });

export const amount = (label: string, id: string) =>
  row(
    { justify: 'between', margin: [0, 0, 8, 0] },
    text(label, { color: 'black.600' }),
    amountText(id, {}),
  );

export const total = (label: string, id: string) =>
  row(
    { justify: 'between', align: 'end', margin: [12, 0, 8, 0] },
    text(label, { size: 18, bold: true, margin: [0, 0, 2, 0] }),
    amountText(id, { size: 24, bold: true }),
  );

/** The main button beside a large price. It leaves room for $99,999.99, even with large fonts. */
export const buttonByPrice = (label: string, options: Parameters<typeof button>[1]) =>
  button(label, { width: '44%', ...options });

/** A bottom bar with a total price and the main button. */
export const priceBar = (priceId: string, ...action: Parameters<typeof buttonByPrice>) =>
  bottomBar(
    view(
      {},
      text('Total', { size: 14, color: 'black.600' }),
      text('', { id: priceId, size: 24, bold: true }),
    ),
    buttonByPrice(...action),
  );

/** A panel at the bottom of a page, for the sums and the main button. */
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
