import type { VideoView } from '@/definition/controlRecords';

import { useSimpleControl } from './useSimpleControl';

/** Shows a web page that plays a video, such as the player page of a video site. */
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
