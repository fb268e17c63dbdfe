import { on, type Steps } from '../dsl';
import type { ControlSource } from '../pageSource';
import { hide, show } from '../steps';

import { text, view } from './elements';

interface CodeCamera {
  hint: string;
  onCode: Steps;
  /** Runs if the camera cannot be used. `event()` is "missing" or, without permission, "denied". */
  onRejected?: Steps;
  bottom?: number;
}

const FRAME = { width: 280, height: 168 };

/** A full-page bar code scanner. `bottom` is the space in px for buttons below the scan frame. */
export const codeCamera = (
  ids: Record<'camera' | 'frame', string>,
  { hint, onCode, onRejected = [], bottom = 0 }: CodeCamera,
): ControlSource[] => [
  {
    tag: 'camera',
    id: ids.camera,
    type: 'back',
    style: { width: { unit: '%', value: 100 }, height: { unit: '%', value: 100 } },
    events: [
      on('onLoad', show(ids.frame)),
      on('onBarCodeRead', ...onCode),
      // hides the frame, because the camera shows an error message in its place
      on('onPermissionRejected', hide(ids.frame), ...onRejected),
    ],
  },
  view(
    { id: ids.frame, absolute: { top: 0, right: 0, bottom, left: 0 }, justify: 'center' },
    view(
      { height: FRAME.height, align: 'center' },
      view({ ...FRAME, radius: 24, border: 3, borderColor: 'white' }),
      view(
        { absolute: { top: FRAME.height + 20, right: 16, left: 16 }, align: 'center' },
        text(hint, {
          color: 'white',
          background: 'black.900/0.64',
          radius: 16,
          padding: [8, 16],
          textAlign: 'center',
        }),
      ),
    ),
  ),
];
