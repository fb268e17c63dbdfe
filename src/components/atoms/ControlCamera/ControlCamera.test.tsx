import { act, render, screen } from '@testing-library/react';
import { createRef, useEffect, useImperativeHandle } from 'react';

import { passTime } from '../../../../test/passTime';

import { requestCameraPermission, requestMicrophonePermission } from './devices';
import type { ControlCameraHandle, DeviceCameraProps } from './types';

import { ControlCamera } from '.';

const deviceCamera = { takePhoto: jest.fn(), record: jest.fn(), stopRecording: jest.fn() };
let handed: DeviceCameraProps;

function MockDeviceCamera({ ref, ...props }: DeviceCameraProps) {
  useImperativeHandle(ref, () => deviceCamera);
  useEffect(() => {
    handed = props;
  });
  return <i>{props.position}</i>;
}
jest.mock('./DeviceCamera', () => ({ DeviceCamera: MockDeviceCamera }));
let mockHasCamera = true;
jest.mock('./devices', () => ({
  requestCameraPermission: jest.fn(),
  requestMicrophonePermission: jest.fn(),
  findCameraDevice: (id: string) => (mockHasCamera ? { id, minZoom: 1, maxZoom: 11 } : undefined),
}));

const askCamera = jest.mocked(requestCameraPermission);

type Props = Partial<Parameters<typeof ControlCamera>[0]>;
const camera = (props: Props = {}) => (
  <ControlCamera isActive device="back" isTorchOn={false} zoom={0} {...props} />
);

beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(requestMicrophonePermission).mockResolvedValue('granted');
});
afterEach(() => jest.useRealTimers());

/** A granted permission is cached until the app ends, so the refusal has to come first. */
test('a refused permission is reported, and several cameras ask only once', async () => {
  const onPermissionRejected = jest.fn();
  askCamera.mockResolvedValueOnce('denied');
  const refused = render(camera({ onPermissionRejected }));
  const notice = 'The application has no access to device camera';
  expect(refused.container.textContent).toBe(`${notice} [not-determined]`);
  await passTime(10);
  expect(refused.container.textContent).toBe(`${notice} [denied]`);
  expect(onPermissionRejected.mock.calls).toEqual([['denied']]);
  refused.unmount();

  askCamera.mockClear().mockResolvedValue('granted');
  render([camera(), camera()].map((drawn, key) => <b key={key}>{drawn}</b>));
  await passTime(10);
  expect(screen.getAllByText('back')).toHaveLength(2);
  expect(askCamera).toHaveBeenCalledTimes(1);
});

test('a device without a camera is reported', async () => {
  const onPermissionRejected = jest.fn();
  mockHasCamera = false;
  const { container } = render(camera({ onPermissionRejected }));
  await passTime(10);
  mockHasCamera = true;
  expect(container.textContent).toBe('No camera available');
  expect(onPermissionRejected.mock.calls).toEqual([['missing']]);
});

test('a scanned code is reported once, half a second later', async () => {
  const onCodeReaded = jest.fn();
  const { unmount } = render(camera({ onCodeReaded }));
  await passTime(10);
  act(() => handed.onCodes?.([{ type: 'qr', value: 'CLUB-0042' }]));
  expect(handed.isPaused).toBe(true);
  act(() => handed.onCodes?.([{ type: 'ean-13', value: '7501031311309' }]));
  await passTime(499);
  expect(onCodeReaded).not.toHaveBeenCalled();
  await passTime(1);
  expect(onCodeReaded.mock.calls).toEqual([[{ data: 'CLUB-0042', type: 1 }]]);
  expect(handed.isPaused).toBe(false);

  act(() => handed.onCodes?.([{ type: 'qr', value: '' }]));
  await passTime(500);
  expect(onCodeReaded).toHaveBeenLastCalledWith({ data: '', type: 2 });
  act(() => handed.onCodes?.([{ type: 'ean-13', value: '1' }]));
  unmount();
  await passTime(1000);
  expect(onCodeReaded).toHaveBeenCalledTimes(2);
});

test.each([
  ['a code without its first 0', 'ean-13', '750000000104', '0750000000104'],
  ['a whole code', 'ean-13', '7501031311309', '7501031311309'],
  ['another kind of code', 'code-128', '750000000104', '750000000104'],
] as const)('%s is reported with all its digits', async (_, type, value, data) => {
  const onCodeReaded = jest.fn();
  render(camera({ onCodeReaded }));
  await passTime(10);
  act(() => handed.onCodes?.([{ type, value }]));
  await passTime(500);
  expect(onCodeReaded).toHaveBeenCalledWith({ data, type: 2 });
});

test('switching to the other camera and quickly back keeps the first one', async () => {
  const { rerender } = render(camera());
  await passTime(10);
  rerender(camera({ device: 'front' }));
  expect(handed).toMatchObject({ position: 'back', isActive: false });
  await passTime(600);
  rerender(camera());
  await passTime(1000);
  expect(handed).toMatchObject({ position: 'back', isActive: true });
  rerender(camera({ device: 'front' }));
  await passTime(900);
  expect(handed).toMatchObject({ position: 'front', isActive: true });
});

test('a disconnected camera is opened again, and any other error is shown', async () => {
  const { container } = render(camera());
  await passTime(10);
  act(() => handed.onError(new Error('DISCONNECTED')));
  expect(container.textContent).toBe('Reconnecting');
  await passTime(1000);
  expect(container.textContent).toBe('back');
  act(() => handed.onError(new Error('Broken')));
  expect(container.textContent).toBe('{"name":"Error","message":"Broken"}');
});

async function drawWithHandle(props: Props = {}) {
  const ref = createRef<ControlCameraHandle>();
  render(camera({ ref, ...props }));
  await passTime(10);
  return { handle: () => ref.current! };
}

test('a zoom from 0 to 1 covers the whole zoom range of the camera', async () => {
  const onZoomChange = jest.fn();
  const { handle } = await drawWithHandle({ zoom: 0.5, onZoomChange });
  expect(handed.zoom).toBe(6);
  handle().incrementZoom();
  handle().decrementZoom();
  expect(onZoomChange.mock.calls).toEqual([[0.6], [0.4]]);
});

test('only one recording runs at a time, and a failed one does not block the camera', async () => {
  const { handle } = await drawWithHandle();
  let finish = (_path: string) => {};
  deviceCamera.record.mockReturnValueOnce(new Promise((resolve) => (finish = resolve)));
  const video = handle().startRecordingVideo();
  await passTime(1);
  await expect(handle().startRecordingVideo()).rejects.toThrow('Already recording');
  await passTime(500);
  expect(handed.hasSound).toBe(true);
  await expect(handle().takePhoto()).rejects.toThrow('Already recording video');
  finish('/video.mp4');
  await passTime(500);
  await expect(video).resolves.toBe('/video.mp4');

  deviceCamera.record.mockRejectedValueOnce(new Error('No room'));
  const failed = expect(handle().startRecordingVideo()).rejects.toThrow('No room');
  await passTime(1001);
  await failed;
  deviceCamera.takePhoto.mockResolvedValueOnce('/photo.jpg');
  await expect(handle().takePhoto()).resolves.toBe('/photo.jpg');
});
