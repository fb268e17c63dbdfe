import type { Callable } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import type { FullScreenCameraCallbacks } from '@/shell/appState/state';

import { prepareDefinition } from '../../../test/runDefinition';
import { runFunction } from '../../../test/runFunction';

import { callableReadBarCode } from './readBarCode';
import { callableReadQRCode } from './readQRCode';
import { callableTakePhoto } from './takePhoto';
import { callableTakeVideo } from './takeVideo';

const CLOSED = { type: AppStateConstants.FULL_SCREEN_CAMERA_REQUEST_CLOSE };
const code = { data: 'CLUB-0042', type: 1 };

test.each<[string, unknown, keyof FullScreenCameraCallbacks, unknown, unknown[]]>([
  ['a photo', callableTakePhoto, 'onTakePicture', 'a.jpg', [CLOSED, ['onTake', 'a.jpg']]],
  ['a photo without a file', callableTakePhoto, 'onTakePicture', '', [CLOSED]],
  ['a closed camera', callableTakePhoto, 'onClose', undefined, [['onCancel']]],
  [
    'a refused camera',
    callableTakePhoto,
    'onRejectedPermissions',
    undefined,
    [['onRejectedPermissions'], CLOSED],
  ],
  [
    'a video',
    callableTakeVideo,
    'onStopRecord',
    'a.mp4',
    [
      ['onStopRecord', 'a.mp4'],
      ['onStartRecord', 'a.mp4'],
    ],
  ],
  ['a QR code', callableReadQRCode, 'onQRCodeRead', code, [CLOSED, ['onQRCodeRead', code]]],
  ['a bar code', callableReadBarCode, 'onBarCodeRead', code, [CLOSED, ['onBarCodeRead', code]]],
])('%s runs the matching callbacks', async (_, kind, handler, value, happened) => {
  const { store, processor, trace } = prepareDefinition();
  const executeProcesses = async (_id: unknown, ...list: unknown[]) => void trace.push(list);
  await runFunction(kind as Callable, {}, { store, processor, executeProcesses });
  const [opening] = trace.splice(0) as { type: number; payload: FullScreenCameraCallbacks }[];
  expect(opening?.type).toBe(AppStateConstants.FULL_SCREEN_CAMERA_REQUEST_OPEN);
  (opening?.payload[handler] as (value: unknown) => void)(value);
  expect(trace).toEqual(happened);
});
