import { renderHook } from '@testing-library/react';

import type { Callable } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import type { RemoteMessage } from '@/shell/platform/messaging.types';

import { prepareDefinition } from '../../../test/runDefinition';

import { useApplicationNotifications } from './useApplicationNotifications';

const mockRan: unknown[] = [];

// The whole catalogue would bring the services of every kind along.
jest.mock('@/processor/functionDefinitions', () => ({
  functionDefinitions: {
    note: (({ entryVars }) => void mockRan.push(entryVars.value)) as Callable,
  },
}));

const settled = () => new Promise((resolve) => setTimeout(resolve));
const ids = { appId: 'app', projectId: 'project' };
const order = (id: string, appProcessId = 'open') => ({
  appProcessId,
  appProcessParams: { order: id },
});

function open(platformOS: string, loadingPage = { isOpened: false }) {
  mockRan.length = 0;
  let deliver: (message: RemoteMessage) => void = () => undefined;
  const end = jest.fn();
  const messaging = () => ({
    onMessage: (handler: typeof deliver) => {
      deliver = handler;
      return end;
    },
  });
  const value = { source: 'pageInputData', subPath: 'order' };
  const { processor, store, trace } = prepareDefinition(
    {
      appProcesses: {
        open: { name: 'open', functions: ['show'] },
        pay: { name: 'pay', functions: ['show'], shopperOnly: true },
      },
      functions: { show: { function: 'note', entryVars: { value } } },
    },
    {
      root: { platformOS, firebase: { messaging } as never },
      state: { loadingPage },
      reduce: (state) => ({ ...state, loadingPage: { isOpened: false } }),
    },
  );
  const app = { ...ids, appStateStore: store, processor };
  const { unmount } = renderHook(() => useApplicationNotifications(app));
  const receive = async (notice: unknown) => {
    const notificationParams = typeof notice === 'string' ? notice : JSON.stringify(notice);
    deliver({ data: { notificationParams } });
    await settled();
  };
  return { receive, trace, store, end, unmount };
}

const notices = () => [...document.querySelectorAll<HTMLElement>('.app-notice')];

test.each([
  ['starts its process at once', { isOpenRemote: true, ...order('A') }, ['A']],
  ['without values', { isOpenRemote: true, appProcessId: 'open' }, [undefined]],
  ['is for the background only', order('A'), []],
  ['is for another app', { isOpenRemote: true, ...order('A'), appId: 'other' }, []],
  ['is for another project', { isOpenRemote: true, ...order('A'), projectId: 'other' }, []],
  ['wants what only the shopper may', { isOpenRemote: true, ...order('A', 'pay') }, []],
  ['cannot be read', '{oops', []],
])('a message that %s', async (_, notice, ran) => {
  const { receive, unmount } = open('android');
  await receive(notice);
  expect(mockRan).toEqual(ran);
  unmount();
});

test('a message waits for the flow that works under the loader', async () => {
  const { receive, store, unmount } = open('android', { isOpened: true });
  await receive({ isOpenRemote: true, ...order('A') });
  expect(mockRan).toEqual([]);
  store.dispatch({ type: AppStateConstants.LOADING_PAGE_REQUEST_CLOSE });
  await settled();
  expect(mockRan).toEqual(['A']);
  unmount();
});

test('a press runs the process of the notification that was pressed', async () => {
  const { receive, unmount, end } = open('android');
  await receive({ displayNotification: true, title: 'A va en camino', ...ids, ...order('A') });
  const [first] = notices();
  await receive({ displayNotification: true, title: 'B va en camino', ...ids, ...order('B') });
  expect(notices().map(({ textContent }) => textContent)).toEqual([
    expect.stringContaining('B va en camino'),
  ]);
  first?.click();
  await settled();
  expect(mockRan).toEqual(['A']);
  notices()[0]?.click();
  await settled();
  expect(mockRan).toEqual(['A', 'B']);
  expect(notices()).toEqual([]);

  await receive({ displayNotification: true, title: 'Sin destinatario', ...order('C') });
  notices()[0]?.click();
  unmount();
  await settled();
  expect(mockRan).toEqual(['A', 'B']);
  expect(end).toHaveBeenCalledTimes(1);
});

test('iOS shows an alert, other systems nothing', async () => {
  const ios = open('ios');
  await ios.receive({ displayNotification: true, title: '', ...order('A') });
  expect(ios.trace).toEqual([{ alert: ['App notification', 'Default body'] }]);
  ios.unmount();

  const web = open('web');
  await web.receive({ displayNotification: true, title: 'Hola' });
  expect([web.trace, notices()]).toEqual([[], []]);
  web.unmount();
});
