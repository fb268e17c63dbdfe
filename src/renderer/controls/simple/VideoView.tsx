import type { VideoView } from '@/definition/controlRecords';

import { useSimpleControl } from './useSimpleControl';

/** A video inside a web page. */
export function VideoViewRender({ videoControl }: { videoControl: VideoView }) {
  const { Render, style } = useSimpleControl(videoControl);
  return (
    <Render.VideoView
      style={style}
      videoConfig={videoControl.videoConfig}
      javaScriptEnabled={Boolean(videoControl.javaScriptEnabled)}
    />
  );
}
