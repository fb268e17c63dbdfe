/** @jest-environment node */
import { goOffline, onValue, ref } from 'firebase/database';

import { startCloudAndClient } from '../../../test/cloudClient';

import { keepReconnecting } from './reconnecting';

test('a disconnected client reconnects within half a minute, and is not restarted afterwards', async () => {
  const client = await startCloudAndClient();
  const database = client.firebase.database();
  goOffline(database);
  const states: unknown[] = [];
  onValue(ref(database, '.info/connected'), (state) => void states.push(state.val()));
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick', 'setImmediate'] });
  const stop = keepReconnecting(database);
  await jest.advanceTimersByTimeAsync(30_100);
  while (!states.includes(true)) await new Promise(setImmediate);
  await jest.advanceTimersByTimeAsync(61_000);
  jest.useRealTimers();
  const heard = [...states];
  stop();
  await client.close();
  expect(heard).toEqual([false, true]);
});
