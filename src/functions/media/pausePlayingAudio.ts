import type { CallableArgs } from '@/processor/types';

import { silentPlayer, SoundPlayingState, type AudioPlayerAdapter } from './audioPlayer';

export const buildCallablePausePlayingAudio =
  (player: Pick<AudioPlayerAdapter, 'getState' | 'pause'>) =>
  async ({ functionId, callbacks, executeProcesses }: CallableArgs) => {
    if ((await player.getState()) !== SoundPlayingState.PLAYING) return;
    await player.pause();
    void executeProcesses(functionId, callbacks.onNotPlayingAudio);
  };

export const pausePlayingAudio = buildCallablePausePlayingAudio(silentPlayer);
