/** @jest-environment node */
import { goOffline, onValue, ref } from 'firebase/database';

import { startCloudAndClient } from '../../../test/cloudClient';

import { keepReconnecting } from './reconnecting';

test('a client that has stopped trying is connected again within half a minute', async () => {
  const client = await startCloudAndClient();
  const database = client.firebase.database();
  goOffline(database);
  jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick', 'setImmediate'] });
  const stop = keepReconnecting(database);
  await jest.advanceTimersByTimeAsync(30_100);
  jest.useRealTimers();
  await new Promise<void>((resolve) => {
    onValue(ref(database, '.info/connected'), (state) => {
      if (state.val()) resolve();
    });
  });
  stop();
  await client.close();
});
