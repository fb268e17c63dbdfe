import type { CallableArgs } from '@/processor/types';

import { silentPlayer, SoundPlayingState, type AudioPlayerAdapter } from './audioPlayer';

export const buildCallableIsAudioPlaying =
  (player: Pick<AudioPlayerAdapter, 'getState'>) =>
  async ({ callbacks, executeProcesses }: CallableArgs) => {
    const isPlaying = (await player.getState()) === SoundPlayingState.PLAYING;
    void executeProcesses(undefined, isPlaying ? callbacks.yes : callbacks.no);
  };

export const isAudioPlaying = buildCallableIsAudioPlaying(silentPlayer);
