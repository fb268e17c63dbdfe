import { custom, type Steps } from '../author';
import { payByTerminal, payInCash } from '../cards/savedCards';
import { when } from '../steps';

import { choiceTab, markTab } from './choice';
import { row } from './elements';
import type { Look } from './look';

type Ids = Record<'cash' | 'terminal', string>;

/** Marks the way that the member pays, if it is one of the two. */
export const showPayOnDelivery = ({ cash, terminal }: Ids): Steps =>
  Object.entries({ efectivo: cash, terminal }).map(([method, tab]) =>
    when(custom('brand'), '==', method, markTab(tab, true), markTab(tab, false)),
  );

/** The choice between the two ways to pay the driver. */
export const payOnDelivery = ({ cash, terminal }: Ids, then: Steps, look: Look = {}) =>
  row(
    { justify: 'between', ...look },
    choiceTab(cash, 'Efectivo', [payInCash(then)]),
    choiceTab(terminal, 'Terminal', [payByTerminal(then)]),
  );
