import type { CallableArgs } from '@/processor/types';
import { failureText, textOf } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

import { silentPlayer, SoundPlayingState, type AudioPlayerAdapter } from './audioPlayer';

type Player = Pick<AudioPlayerAdapter, 'getState' | 'start' | 'stop' | 'resume' | 'getPlayingUri'>;

/** Plays the sound at `uri`. If this sound is paused, resumes it. */
export const buildCallableStartPlayingAudio =
  (player: Player) =>
  async ({ functionId, entryVars, callbacks, executeProcesses, processor }: CallableArgs) => {
    const { uri } = entryVars;
    if (!valueIsString(uri) || uri === '') {
      processor.root.alert('Invalid uri to play audio', textOf(uri));
      return;
    }
    const state = await player.getState();
    try {
      const isPaused = state === SoundPlayingState.PAUSED;
      if (isPaused && (await player.getPlayingUri()) === uri) {
        await player.resume();
        return;
      }
      if (state !== SoundPlayingState.NONE) await player.stop();
      await player.start(uri, {
        onPlayTimeUpdate: (value) =>
          void executeProcesses(functionId, callbacks.onPlayTimeUpdate, value),
        onStopPlaying: () => void executeProcesses(functionId, callbacks.onStopPlaying),
      });
    } catch (error) {
      void executeProcesses(functionId, callbacks.onError, failureText(error));
      return;
    }
    void executeProcesses(functionId, callbacks.onStartPlaying);
  };

export const startPlayingAudio = buildCallableStartPlayingAudio(silentPlayer);
