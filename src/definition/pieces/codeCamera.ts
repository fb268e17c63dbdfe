import { on, type Steps } from '../author';
import type { ControlSource } from '../pageSource';

import { text, view } from './elements';

/** A camera that fills the page and reads bar codes, with a frame to aim by above `bottom`. */
export const codeCamera = (
  id: string,
  { hint, onCode, bottom = 0 }: { hint: string; onCode: Steps; bottom?: number },
): ControlSource[] => [
  {
    tag: 'camera',
    id,
    type: 'back',
    style: { width: { unit: '%', value: 100 }, height: { unit: '%', value: 100 } },
    events: [on('onBarCodeRead', ...onCode)],
  },
  view(
    { absolute: { top: 0, right: 0, bottom, left: 0 }, align: 'center', justify: 'center' },
    view({ width: 280, height: 168, radius: 24, border: 3, borderColor: 'white' }),
    text(hint, {
      color: 'white',
      background: 'black.900/0.64',
      radius: 16,
      padding: [8, 16],
      margin: [20, 16, 0, 16],
      textAlign: 'center',
    }),
  ),
];
