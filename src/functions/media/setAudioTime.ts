import type { CallableArgs } from '@/processor/types';
import { failureText } from '@/shell/textForms';
import { getIntegerFromUnknown } from '@/shell/values';

import { silentPlayer, type AudioPlayerAdapter } from './audioPlayer';

export const buildCallableSetAudioTime =
  (player: Pick<AudioPlayerAdapter, 'setAudioTime'>) =>
  async ({ entryVars, processor }: CallableArgs) => {
    try {
      await player.setAudioTime(getIntegerFromUnknown(entryVars.timeSeconds));
    } catch (error) {
      processor.root.alert('Error when pausing audio', failureText(error));
    }
  };

export const setAudioTime = buildCallableSetAudioTime(silentPlayer);
