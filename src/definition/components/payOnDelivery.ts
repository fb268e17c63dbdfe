import { payByTerminal, payInCash } from '../cards/chooseMethod';
import type { Steps } from '../dsl';

import { choiceTab } from './choice';
import { row } from './elements';
import type { Look } from './look';

type Ids = Record<'cash' | 'terminal', string>;

/** The choice between the two ways to pay the driver. */
export const payOnDelivery = ({ cash, terminal }: Ids, then: Steps, look: Look = {}) =>
  row(
    { justify: 'between', ...look },
    choiceTab(cash, 'Efectivo', [payInCash(then)], { isGuarded: true }),
    choiceTab(terminal, 'Terminal', [payByTerminal(then)], { isGuarded: true }),
  );
