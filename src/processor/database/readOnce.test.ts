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

test('a large answer may arrive slowly over the connection that replaces a dead one', async () => {
  jest.useFakeTimers();
  jest.mocked(reconnect).mockClear();
  setDatabaseToReconnect({} as Database);
  const counters = { bytes_received: 0 };
  const query = { ref: { _repo: { stats_: { counters_: counters } } } } as unknown as Query;
  const reading = awaitResponse(
    query,
    delay(60_000).then(() => 'casa'),
  );
  await jest.advanceTimersByTimeAsync(15_500);
  setInterval(() => (counters.bytes_received += 10_000), 1_000);
  await jest.advanceTimersByTimeAsync(45_000);
  expect(await reading).toBe('casa');
  expect(reconnect).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
