import type { Callable } from '@/processor/types';

import { prepareDefinition } from '../../../test/runDefinition';
import { runFunction } from '../../../test/runFunction';

import { audioGetTrackList } from './audioGetTrackList';
import { silentPlayer, SoundPlayingState, type AudioPlayerAdapter } from './audioPlayer';
import { audioStackPushCallable } from './audioStackPush';
import { isAudioPlaying } from './isAudioPlaying';
import { setAudioTime } from './setAudioTime';
import { buildCallableStartPlayingAudio, startPlayingAudio } from './startPlayingAudio';
import { stopPlayingAudio } from './stopPlayingAudio';

const alerted = (...texts: string[]) => ({ alert: texts });
const notWhole = 'Error: Unknown value is not an integer';

test.each<[string, object, unknown[], unknown]>([
  ['start', { uri: 'a' }, [['onError', 'Error: This app plays no sound']], startPlayingAudio],
  ['start', { uri: '' }, [alerted('Invalid uri to play audio', '')], startPlayingAudio],
  ['stop', {}, [], stopPlayingAudio],
  ['is playing', {}, [['no']], isAudioPlaying],
  ['set time', { timeSeconds: '12' }, [], setAudioTime],
  ['set time', { timeSeconds: 1.5 }, [alerted('Error when pausing audio', notWhole)], setAudioTime],
  ['push', { m: 'a' }, [['q']], audioStackPushCallable()],
  ['push', { m: 7 }, [['l', 'Invalid uri: 7']], audioStackPushCallable()],
  ['tracks', {}, [['q', []]], audioGetTrackList()],
])('without a player, "%s" with %j leads to %j', async (_, entries, happened, kind) => {
  const { processor, trace } = prepareDefinition();
  const { ran } = await runFunction(kind as Callable, { ...entries }, { processor });
  expect([...ran, ...trace]).toEqual(happened);
});

test.each([
  [SoundPlayingState.PLAYING, 'a', ['stop', 'start'], [['onStartPlaying']]],
  [SoundPlayingState.PAUSED, 'a', ['resume'], []],
  [SoundPlayingState.PAUSED, 'b', ['stop', 'start'], [['onStartPlaying']]],
  [SoundPlayingState.NONE, 'a', ['start'], [['onStartPlaying']]],
])('starting "a" in state %s with "%s" loaded calls %j', async (state, playing, calls, lists) => {
  const made: string[] = [];
  const note = (name: string) => async () => made.push(name);
  const player: AudioPlayerAdapter = {
    ...silentPlayer,
    getState: async () => state,
    getPlayingUri: async () => playing,
    start: note('start'),
    stop: note('stop'),
    resume: note('resume'),
  };
  const { ran } = await runFunction(buildCallableStartPlayingAudio(player), { uri: 'a' });
  expect([made, ran]).toEqual([calls, lists]);
});
