import { act, fireEvent, screen } from '@testing-library/react';
import { useImperativeHandle } from 'react';

import { CODE_TYPES } from '@/components/atoms/ControlCamera/codeTypes';
import { Render } from '@/components/atoms/Render';
import type { Camera } from '@/definition/controlRecords';
import { AppStateConstants } from '@/shell/appState/constants';

import { note, self } from '../../../../test/records';
import { on, onePage, renderPages } from '../../../../test/renderPages';

const device = {
  takePhoto: jest.fn(),
  startRecordingVideo: jest.fn(),
  stopRecordingVideo: jest.fn(),
  incrementZoom: jest.fn(),
  decrementZoom: jest.fn(),
};

/** Draws a camera control with the fake camera `device`. */
async function drawCamera(camera: Partial<Camera> = {}) {
  let handed: any = {};
  const CameraView = ({ ref, ...props }: any) => {
    useImperativeHandle(ref, () => device);
    handed = props;
    return null;
  };
  const noteOutputs = (kind: string) =>
    note({
      source: 'objectOfEntryVars',
      subPath: { kind: self(kind), with: { source: 'eventOutputs' } },
    });
  const kinds = ['photo', 'start', 'stop', 'qr', 'bar'];
  const control = { id: 'camera', tag: 'camera', style: {}, ...camera } as Camera;
  const app = await renderPages(
    {
      pages: onePage(control),
      functions: Object.fromEntries(kinds.map((kind) => [kind, noteOutputs(kind)])),
    },
    { context: { Render: { ...Render, CameraView, SvgIcon: () => null } as never } },
  );
  const ask = (dataToUpdate: object) => app.update('camera', dataToUpdate);
  const openFullScreen = (payload: object) =>
    app.send({ type: AppStateConstants.FULL_SCREEN_CAMERA_REQUEST_OPEN, payload });
  return {
    ...app,
    ask,
    openFullScreen,
    handed: () => handed,
    stored: () => app.stored('camera'),
    isOpened: () => app.store.getState().fullScreenCamera.isOpened,
  };
}

beforeEach(() => Object.values(device).forEach((operation) => operation.mockReset()));

test('one request takes one photo, even if the control changes in the meantime', async () => {
  let finish = (_path: string) => {};
  device.takePhoto.mockReturnValue(new Promise((resolve) => (finish = resolve)));
  const { ask, stored, settle, trace } = await drawCamera({
    events: [on('onTakePicture', 'photo')],
  });
  await ask({ takePhoto: true });
  await ask({ type: 'front' });
  finish('/photo.jpg');
  await settle();
  expect(device.takePhoto).toHaveBeenCalledTimes(1);
  expect(trace).toEqual([{ kind: 'photo', with: '/photo.jpg' }]);
  expect(stored().takePhoto).toBeUndefined();
});

test('onStartRecord and onStopRecord both run when the recording ends', async () => {
  let finish = (_path: string) => {};
  device.startRecordingVideo.mockReturnValue(new Promise((resolve) => (finish = resolve)));
  device.stopRecordingVideo.mockImplementation(() => finish('/video.mp4'));
  const events = [on('onStartRecord', 'start'), on('onStopRecord', 'stop')];
  const { ask, settle, stored, trace } = await drawCamera({ events });
  await ask({ startRecord: true });
  expect(trace).toEqual([]);
  await ask({ stopRecord: true });
  await settle();
  expect(trace).toEqual([
    { kind: 'start', with: '/video.mp4' },
    { kind: 'stop', with: '/video.mp4' },
  ]);
  expect([stored().startRecord, stored().stopRecord]).toEqual([undefined, undefined]);
});

test.each<[types: ('onQRCodeRead' | 'onBarCodeRead')[], read?: string[]]>([
  [['onQRCodeRead'], ['qr']],
  [['onBarCodeRead'], ['bar']],
  [
    ['onQRCodeRead', 'onBarCodeRead'],
    ['qr', 'bar'],
  ],
  [[], undefined],
])('a camera with the events %j reads the codes %j', async (types, read) => {
  const events = types.map((type) => on(type, type === 'onQRCodeRead' ? 'qr' : 'bar'));
  const { handed, settle, trace } = await drawCamera({ events });
  act(() => {
    handed().onCodeReaded?.({ data: 'a', type: CODE_TYPES.QR });
    handed().onCodeReaded?.({ data: 'b', type: CODE_TYPES.BAR });
  });
  await settle();
  expect(handed().onCodeReaded && trace.map((entry: any) => entry.kind)).toEqual(read);
});

test('the full-screen camera takes one photo if the button is pressed twice', async () => {
  const onTakePicture = jest.fn();
  device.takePhoto.mockResolvedValue('/photo.jpg');
  const { openFullScreen, settle } = await drawCamera();
  await openFullScreen({ onTakePicture });
  const shutter = screen.getByLabelText('Tomar foto');
  fireEvent.click(shutter);
  fireEvent.click(shutter);
  await settle();
  expect(onTakePicture.mock.calls).toEqual([['/photo.jpg']]);
});

test('the full-screen camera closes after a video, but not if the recording has failed', async () => {
  const onStopRecord = jest.fn();
  device.startRecordingVideo.mockRejectedValueOnce(new Error()).mockResolvedValueOnce('/v.mp4');
  const { isOpened, openFullScreen, settle } = await drawCamera();
  await openFullScreen({ onStopRecord });
  fireEvent.click(screen.getByLabelText('Grabar'));
  await settle();
  expect(isOpened()).toBe(true);
  fireEvent.click(screen.getByLabelText('Grabar'));
  await settle();
  expect(isOpened()).toBe(false);
  expect(onStopRecord.mock.calls).toEqual([['/v.mp4']]);
});
