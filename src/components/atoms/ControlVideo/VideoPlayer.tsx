import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useEffectEvent, type ComponentProps } from 'react';
import { StyleSheet } from 'react-native';

import type { VideoPlayerProps } from './types';

type Player = ComponentProps<typeof VideoView>['player'];

export function VideoPlayer({
  source,
  paused,
  muted,
  play,
  loopEnabled,
  ...props
}: VideoPlayerProps) {
  const { volume = 1, showControls, onError } = props;
  const player = useVideoPlayer(source);
  const fail = useEffectEvent((error: unknown) => onError?.(error));
  useEffect(() => {
    Object.assign(player, {
      loop: Boolean(loopEnabled),
      muted: Boolean(muted),
      staysActiveInBackground: Boolean(play),
      volume,
    });
  }, [player, loopEnabled, muted, play, volume]);
  useEffect(() => {
    if (paused) player.pause();
    else player.play();
  }, [player, paused]);
  useEffect(() => {
    const subscription = player.addListener('statusChange', ({ error }) => {
      if (error) fail(error);
    });
    return () => subscription.remove();
  }, [player]);
  return (
    <VideoView
      player={player as Player}
      nativeControls={Boolean(showControls)}
      contentFit="fill"
      style={StyleSheet.absoluteFill}
    />
  );
}
