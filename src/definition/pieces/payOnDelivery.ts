import type { Steps } from '../author';
import { payByTerminal, payInCash } from '../cards/savedCards';

import { row, softButton } from './elements';
import type { Look } from './look';

const half = { width: '48%', height: 44, radius: 22 } as const;

/** The choice between the two ways to pay the driver. */
export const payOnDelivery = (then: Steps, look: Look = {}) =>
  row(
    { justify: 'between', ...look },
    softButton('Efectivo', { ...half, onPress: [payInCash(then)] }),
    softButton('Terminal', { ...half, onPress: [payByTerminal(then)] }),
  );
