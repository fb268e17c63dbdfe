import { useEffect, useRef } from 'react';

import type { VideoPlayerProps } from './types';

const LOOK = { position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'fill' };

export function VideoPlayer({ source, paused, muted, volume = 1, ...props }: VideoPlayerProps) {
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    if (video.current) video.current.volume = Math.min(1, Math.max(0, volume));
  }, [volume]);
  useEffect(() => {
    if (paused) video.current?.pause();
    // Ignores the error of browsers that play no sound before the first touch.
    else video.current?.play().catch(() => {});
  }, [source, paused]);
  return (
    <video
      ref={video}
      src={source}
      muted={muted}
      loop={props.loopEnabled}
      controls={props.showControls}
      playsInline
      style={LOOK as object}
      onError={() => props.onError?.(video.current?.error)}
    />
  );
}
