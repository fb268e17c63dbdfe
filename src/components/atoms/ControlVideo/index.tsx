import { valueIsString } from '@/shell/values';

import { ControlImage } from '../ControlImage';
import { ControlView } from '../ControlView';
import type { AtomStyle } from '../ControlView/viewStyle';

import { VideoPlayer } from './VideoPlayer';
import type { VideoPlayerProps } from './types';
import { useVideoFile } from './useVideoFile';

const videoPlaceholder = require('@/assets/images/app/video.png');

interface Props extends Omit<VideoPlayerProps, 'source'> {
  style?: AtomStyle;
  videoConfig?: { uri?: unknown };
  onVideoLoaded?: () => void;
}

export function ControlVideo({ style, videoConfig, onVideoLoaded, ...props }: Props) {
  const uri = videoConfig?.uri;
  const address = valueIsString(uri) && uri ? uri : undefined;
  const file = useVideoFile(address, onVideoLoaded);
  if (!address) return <ControlImage style={style} source={videoPlaceholder} />;
  return file ? (
    <ControlView style={style}>
      <VideoPlayer {...props} source={file} />
    </ControlView>
  ) : null;
}
