import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { failureText, textOf } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

import { silentPlayer, type AudioPlayerAdapter } from './audioPlayer';

/** Adds the sound at a URL to the player's stack. */
export const buildCallableAudioStackPush =
  (player: Pick<AudioPlayerAdapter, 'pushAudio'>) =>
  async ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const url = entryVars[KEYS.URL];
    if (!valueIsString(url) || url === '') {
      void executeProcesses(functionId, callbacks[KEYS.CATCH], `Invalid uri: ${textOf(url)}`);
      return;
    }
    try {
      await player.pushAudio(url);
    } catch (error) {
      void executeProcesses(functionId, callbacks[KEYS.CATCH], failureText(error));
      return;
    }
    void executeProcesses(functionId, callbacks[KEYS.THEN]);
  };

export const audioStackPushCallable = () => buildCallableAudioStackPush(silentPlayer);
