import { colour, compute, give, given, on, type Steps, type Value } from '../author';
import type { ControlSource } from '../pageSource';
import { modify, when } from '../steps';

import { text, view } from './elements';

/** For the `isChosen` of a list's item: screen readers tell what others see by its colour. */
export const isSame = (a: Value, b: Value) =>
  compute(when(a, '==', b, [give(true)], [give(false)]));

/** One of two ways. Its colour shows as a frame, so that the text reads on each. */
export const choiceTab = (id: string, label: string, onPress: Steps): ControlSource =>
  view(
    {
      id,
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

/** Others know the step that colours the tab by `id`. */
export const markTab = (tab: string, isChosen: boolean, id?: string): Steps => [
  given(
    id,
    modify(
      tab,
      'style.background',
      colour(`palette:${isChosen ? 'primary:500' : 'secondary:100'}`),
    ),
  ),
  modify(tab, 'isChosen', isChosen),
];
