import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { failureText } from '@/shell/textForms';

import { silentPlayer, type AudioPlayerAdapter } from './audioPlayer';

export const buildCallableAudioGetTrackList =
  (player: Pick<AudioPlayerAdapter, 'getTrackList'>) =>
  async ({ functionId, callbacks, executeProcesses }: CallableArgs) => {
    try {
      void executeProcesses(functionId, callbacks[KEYS.THEN], await player.getTrackList());
    } catch (error) {
      void executeProcesses(functionId, callbacks[KEYS.CATCH], failureText(error));
    }
  };

export const audioGetTrackList = () => buildCallableAudioGetTrackList(silentPlayer);
