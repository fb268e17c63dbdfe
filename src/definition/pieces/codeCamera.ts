import { on, type Steps } from '../author';
import type { ControlSource } from '../pageSource';
import { hide, modify, show } from '../steps';

import { text, view } from './elements';

interface CodeCamera {
  hint: string;
  onCode: Steps;
  bottom?: number;
}

const NO_CAMERA = 'Activa la cámara en los ajustes de tu teléfono y vuelve a entrar aquí';
const FRAME = { width: 280, height: 168 };

/** A camera that fills the page and reads bar codes, with a frame to aim by above `bottom`. */
export const codeCamera = (
  ids: Record<'camera' | 'frame' | 'hint', string>,
  { hint, onCode, bottom = 0 }: CodeCamera,
): ControlSource[] => [
  {
    tag: 'camera',
    id: ids.camera,
    type: 'back',
    style: { width: { unit: '%', value: 100 }, height: { unit: '%', value: 100 } },
    events: [
      on('onLoad', show(ids.frame), modify(ids.hint, 'text', hint)),
      on('onBarCodeRead', ...onCode),
      // the camera tells its state in the place of the frame
      on('onPermissionRejected', hide(ids.frame), modify(ids.hint, 'text', NO_CAMERA)),
    ],
  },
  view(
    { absolute: { top: 0, right: 0, bottom, left: 0 }, align: 'center', justify: 'center' },
    view(FRAME, view({ id: ids.frame, ...FRAME, radius: 24, border: 3, borderColor: 'white' })),
    text(hint, {
      id: ids.hint,
      color: 'white',
      background: 'black.900/0.64',
      radius: 16,
      padding: [8, 16],
      margin: [20, 16, 0, 16],
      textAlign: 'center',
    }),
  ),
];
