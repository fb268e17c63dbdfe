import { renderHook, waitFor } from '@testing-library/react';

import { makeMemoryStorage } from '../../../test/memoryStorage';
import { passTime } from '../../../test/passTime';

import { appStateSelectNeedsToRestart } from './selectors';
import type { AppStateStore, KeyValueStorage } from './state';
import { appStateBuildGetStoreHook } from './storeHook';

const ids = { appId: 'app', projectId: 'project' };

const buildHook = (localStorage: KeyValueStorage, more = {}) =>
  appStateBuildGetStoreHook({
    getInitialBO: async () => ({}),
    functions: { areEnabled: true, definitions: {} },
    interfaces: { localStorage },
    ...more,
  });

test('the hook returns one store with the saved data and passes restart requests on', async () => {
  const { storage } = makeMemoryStorage({ 'dbLocalStorage:app': '{"a":1}' });
  const ended: string[] = [];
  let created: AppStateStore | undefined;
  let requestRestart = () => {};
  const useStore = buildHook(storage, {
    onStoreCreated: (store: AppStateStore) => {
      created = store;
      return () => ended.push('store');
    },
    subscribeToBORequestRestart: ({ listener }: { listener: () => void }) => {
      requestRestart = listener;
      return () => ended.push('subscription');
    },
  });

  const { result, rerender, unmount } = renderHook(() => useStore(ids));
  expect(result.current).toBeUndefined();
  await waitFor(() => expect(result.current).toBeDefined());
  const store = result.current!;
  expect(store.getState().localStorage.data).toEqual({ a: 1 });
  rerender();
  expect([result.current, created]).toEqual([store, store]);
  requestRestart();
  expect(appStateSelectNeedsToRestart(store.getState())).toBe(true);
  ended.length = 0;
  unmount();
  expect(ended.sort()).toEqual(['store', 'subscription']);
});

test('reading the saved data is retried, because an empty start would lose the cart', async () => {
  jest.useFakeTimers();
  const report = jest.spyOn(console, 'error').mockImplementation(() => {});
  const { storage } = makeMemoryStorage({ 'dbLocalStorage:app': '{"a":1}' });
  const getItem = jest.fn(storage.getItem).mockRejectedValueOnce(new Error('locked'));
  const useStore = buildHook({ ...storage, getItem });
  const onUnreadable = jest.fn();
  const { result } = renderHook(() => useStore({ ...ids, onUnreadable }));
  await passTime(1999);
  expect([result.current, onUnreadable.mock.calls.length]).toEqual([undefined, 1]);
  await passTime(1);
  expect(result.current?.getState().localStorage.data).toEqual({ a: 1 });
  report.mockRestore();
  jest.useRealTimers();
});
