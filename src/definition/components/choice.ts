import { colour, compute, on, returnValue, withId, type Steps, type Value } from '../dsl';
import type { ControlSource } from '../pageSource';
import { modify, when } from '../steps';

import { text, view } from './elements';

/** Computes `isChosen` for a list item, because screen readers do not announce its colour. */
export const isSame = (a: Value, b: Value) =>
  compute(when(a, '==', b, [returnValue(true)], [returnValue(false)]));

/** One of two options. The colour of its frame shows whether the option is chosen. */
export const choiceTab = (
  id: string,
  label: string,
  onPress: Steps,
  options: Pick<Parameters<typeof view>[0], 'isGuarded'> = {},
): ControlSource =>
  view(
    {
      id,
      ...options,
      width: '48.5%',
      padding: 2,
      radius: 26,
      background: 'secondary.100',
      events: [on('onPress', ...onPress)],
    },
    view(
      { height: 44, radius: 24, background: 'white', align: 'center', justify: 'center' },
      text(label, { bold: true }),
    ),
  );

/** Marks a tab as chosen or not. `id` is the fixed id of the first step, see `withId`. */
export const markTab = (tab: string, isChosen: boolean, id?: string): Steps => [
  withId(
    id,
    modify(
      tab,
      'style.background',
      colour(`palette:${isChosen ? 'primary:500' : 'secondary:100'}`),
    ),
  ),
  modify(tab, 'isChosen', isChosen),
];
