import { useEffect, useEffectEvent, useState } from 'react';

import type { DeviceCameraProps } from './types';

type Wishes = Pick<DeviceCameraProps, 'position' | 'isActive' | 'videoSize' | 'onError'>;

/** Whether the camera is only busy, for example in another app. `useCameraError` then retries. */
const isTemporary = (error: unknown) =>
  error instanceof DOMException && ['NotReadableError', 'AbortError'].includes(error.name);

const stop = (stream?: MediaStream) => stream?.getTracks().forEach((track) => track.stop());

/** Returns the camera's stream while `isActive`, and closes the camera afterwards. */
export function useCameraStream({ position, isActive, videoSize, onError }: Wishes) {
  const [stream, setStream] = useState<MediaStream>();
  const fail = useEffectEvent(onError);
  const { width = 1280, height = 720 } = videoSize ?? {};
  useEffect(() => {
    if (!isActive) return undefined;
    let opened: MediaStream | undefined;
    let isWanted = true;
    const open = async () => {
      const video = {
        facingMode: position === 'front' ? 'user' : 'environment',
        width: { ideal: width },
        height: { ideal: height },
      };
      opened = await navigator.mediaDevices.getUserMedia({ video });
      if (!isWanted) return stop(opened);
      opened.getVideoTracks()[0]?.addEventListener('ended', () => fail(new Error('DISCONNECTED')));
      setStream(opened);
    };
    open().catch((error: unknown) => {
      if (isWanted) fail(isTemporary(error) ? new Error('DISCONNECTED') : error);
    });
    return () => {
      isWanted = false;
      stop(opened);
      setStream(undefined);
    };
  }, [position, isActive, width, height]);
  return stream;
}
