import type { CallableArgs } from '@/processor/types';
import { failureText, textOf } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

import { silentPlayer, type AudioPlayerAdapter } from './audioPlayer';

/** Adds the URL `m` to the player's stack. */
export const buildCallableAudioStackPush =
  (player: Pick<AudioPlayerAdapter, 'pushAudio'>) =>
  async ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const { m: url } = entryVars;
    if (!valueIsString(url) || url === '') {
      void executeProcesses(functionId, callbacks.l, `Invalid uri: ${textOf(url)}`);
      return;
    }
    try {
      await player.pushAudio(url);
    } catch (error) {
      void executeProcesses(functionId, callbacks.l, failureText(error));
      return;
    }
    void executeProcesses(functionId, callbacks.q);
  };

export const audioStackPushCallable = () => buildCallableAudioStackPush(silentPlayer);
