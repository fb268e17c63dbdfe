import type { FindCameraDevice, RequestPermission } from './devices.types';

type Wanted = 'camera' | 'microphone';

let hasCamera = true;

/** Firefox does not tell; then the shopper is asked. */
const readStatus = async (name: Wanted) =>
  (await navigator.permissions?.query({ name: name as PermissionName }).catch(() => undefined))
    ?.state;

/** Browsers grant a camera by opening it; this one closes again at once. */
async function request(wanted: Wanted): Promise<'granted' | 'denied'> {
  if ((await readStatus(wanted)) === 'granted') return 'granted';
  // Pages from an unsafe address have no camera.
  if (!navigator.mediaDevices) return 'denied';
  try {
    const stream = await navigator.mediaDevices.getUserMedia(
      wanted === 'camera' ? { video: true } : { audio: true },
    );
    stream.getTracks().forEach((track) => track.stop());
  } catch (error) {
    if (error instanceof DOMException && error.name === 'NotAllowedError') return 'denied';
  }
  return 'granted';
}

export const requestMicrophonePermission: RequestPermission = () => request('microphone');

export const requestCameraPermission: RequestPermission = async () => {
  const status = await request('camera');
  const devices = (await navigator.mediaDevices?.enumerateDevices()) ?? [];
  hasCamera = devices.some(({ kind }) => kind === 'videoinput');
  return status;
};

/** A browser picks the camera itself, and the picture is enlarged here. */
export const findCameraDevice: FindCameraDevice = (id) =>
  hasCamera ? { id, minZoom: 1, maxZoom: 5 } : undefined;
