import type { CallableArgs } from '@/processor/types';

import { silentPlayer, SoundPlayingState, type AudioPlayerAdapter } from './audioPlayer';

export const buildCallableStopPlayingAudio =
  (player: Pick<AudioPlayerAdapter, 'getState' | 'stop'>) =>
  async ({ functionId, callbacks, executeProcesses }: CallableArgs) => {
    if ((await player.getState()) === SoundPlayingState.NONE) return;
    await player.stop();
    void executeProcesses(functionId, callbacks.onNotPlayingAudio);
  };

export const stopPlayingAudio = buildCallableStopPlayingAudio(silentPlayer);
