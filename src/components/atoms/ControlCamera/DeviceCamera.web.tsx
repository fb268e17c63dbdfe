import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';

import { photographVideo } from './photographVideo';
import { recordStream } from './recordStream';
import type { Code, DeviceCameraProps } from './types';
import { useCameraStream } from './useCameraStream';
import { watchCodes } from './watchCodes';

const LOOK = { position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' };

/** Ignores errors: browsers reject the torch setting for cameras without a light. */
const turnTorch = (stream: MediaStream, torch: boolean) =>
  stream
    .getVideoTracks()[0]
    ?.applyConstraints({ advanced: [{ torch } as MediaTrackConstraintSet] })
    .catch(() => {});

export function DeviceCamera({ ref, hasSound, zoom, isPaused, ...props }: DeviceCameraProps) {
  const { position, isTorchOn, onCodes } = props;
  const video = useRef<HTMLVideoElement>(null);
  const stopRecording = useRef<() => void>(undefined);
  const stream = useCameraStream(props);
  const report = useEffectEvent((codes: Code[]) => onCodes?.(codes));
  const isScanning = Boolean(stream && onCodes) && !isPaused;

  useEffect(() => {
    if (video.current) video.current.srcObject = stream ?? null;
  }, [stream]);
  useEffect(() => {
    if (stream) void turnTorch(stream, isTorchOn);
  }, [stream, isTorchOn]);
  useEffect(() => {
    if (!stream) return;
    // `play` rejects if the stream is replaced while it starts; that is not an error.
    if (isPaused) video.current?.pause();
    else video.current?.play().catch(() => {});
  }, [stream, isPaused]);
  useEffect(
    () => (isScanning && video.current ? watchCodes(video.current, report) : undefined),
    [isScanning],
  );

  useImperativeHandle(
    ref,
    () => ({
      async takePhoto() {
        if (!video.current) throw new Error('Camera not ready');
        return photographVideo(video.current, zoom);
      },
      async record() {
        if (!stream) throw new Error('Camera not ready');
        const recording = await recordStream(stream, hasSound);
        stopRecording.current = recording.stop;
        return recording.ended;
      },
      stopRecording: () => stopRecording.current?.(),
    }),
    [stream, hasSound, zoom],
  );

  // Mirrors the front camera, so that shoppers see themselves as in a mirror.
  const transform = `scale(${position === 'front' ? -zoom : zoom}, ${zoom})`;
  return <video ref={video} muted playsInline style={{ ...LOOK, transform } as object} />;
}
