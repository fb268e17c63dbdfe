import type { Video } from '@/definition/controlRecords';
import { getNumberFromUnknownOrDefault } from '@/shell/values';

import { useSimpleControl } from './useSimpleControl';

/** A video file in the device's own player. */
export function VideoViewRender({ videoControl }: { videoControl: Video }) {
  const { Render, callbacks, style } = useSimpleControl(videoControl);
  return (
    <Render.Video
      style={style}
      videoConfig={videoControl.videoConfig}
      paused={Boolean(videoControl.paused)}
      muted={Boolean(videoControl.muted)}
      play={Boolean(videoControl.play)}
      showControls={Boolean(videoControl.showControls)}
      loopEnabled={Boolean(videoControl.loopEnabled)}
      volume={getNumberFromUnknownOrDefault(videoControl.volume)}
      onVideoLoaded={callbacks.onVideoLoaded}
      onError={callbacks.onError}
    />
  );
}
