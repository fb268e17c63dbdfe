import type { Database, Query } from 'firebase/database';

import { delay } from '@/shell/async';
import { reconnect } from '@/shell/platform/reconnecting';

import { setDatabaseToReconnect } from './connection';
import { awaitResponse } from './readOnce';

jest.mock('@/shell/platform/reconnecting', () => ({ reconnect: jest.fn() }));
jest.mock('firebase/database', () => ({
  child: jest.fn(),
  /** Always reports an open connection. */
  onValue(_place: unknown, report: (state: { val: () => boolean }) => void) {
    report({ val: () => true });
    return () => {};
  },
}));

test('a read that times out just after a reconnect does not interrupt the new connection', async () => {
  jest.useFakeTimers();
  setDatabaseToReconnect({} as Database);
  const query = { ref: {} } as Query;
  const response = delay(16_500).then(() => 'casa');
  const earlier = awaitResponse(query, response);
  const later = delay(1_000).then(() => awaitResponse(query, response));
  await jest.advanceTimersByTimeAsync(17_000);
  expect(await Promise.all([earlier, later])).toEqual(['casa', 'casa']);
  expect(reconnect).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
