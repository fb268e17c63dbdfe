import type { FindCameraDevice, RequestPermission } from './devices.types';

type Wanted = 'camera' | 'microphone';

let hasCamera = true;

/** Returns undefined in browsers without this query, such as some versions of Firefox. */
const readStatus = async (name: Wanted) =>
  (await navigator.permissions?.query({ name: name as PermissionName }).catch(() => undefined))
    ?.state;

/** Asks for permission by opening the camera or microphone, and closes it again at once. */
async function request(wanted: Wanted): Promise<'granted' | 'denied'> {
  if ((await readStatus(wanted)) === 'granted') return 'granted';
  // Browsers offer no camera or microphone to pages without HTTPS, except on localhost.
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

/** The zoom range is made up: in browsers, the zoom only enlarges the picture. */
export const findCameraDevice: FindCameraDevice = (id) =>
  hasCamera ? { id, minZoom: 1, maxZoom: 5 } : undefined;
