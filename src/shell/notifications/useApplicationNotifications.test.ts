import { renderHook } from '@testing-library/react';

import type { Callable } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';
import type { RemoteMessage } from '@/shell/platform/messaging.types';

import { prepareDefinition } from '../../../test/runDefinition';

import { useApplicationNotifications } from './useApplicationNotifications';

const mockRan: unknown[] = [];

// Mocked, because the real module would load the services of all built-in functions.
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
  ['runs its process with the given parameters', { isOpenRemote: true, ...order('A') }, ['A']],
  [
    'without parameters also runs its process',
    { isOpenRemote: true, appProcessId: 'open' },
    [undefined],
  ],
  ['for the background is ignored while the app is open', order('A'), []],
  ['for another app is ignored', { isOpenRemote: true, ...order('A'), appId: 'other' }, []],
  ['for another project is ignored', { isOpenRemote: true, ...order('A'), projectId: 'other' }, []],
  [
    'cannot run a process that only the shopper may start',
    { isOpenRemote: true, ...order('A', 'pay') },
    [],
  ],
  ['that is not valid JSON is ignored', '{oops', []],
])('an incoming message %s', async (_, notice, ran) => {
  const { receive, unmount } = open('android');
  await receive(notice);
  expect(mockRan).toEqual(ran);
  unmount();
});

test('the process of a message waits until the loader has closed', async () => {
  const { receive, store, unmount } = open('android', { isOpened: true });
  await receive({ isOpenRemote: true, ...order('A') });
  expect(mockRan).toEqual([]);
  store.dispatch({ type: AppStateConstants.LOADING_PAGE_REQUEST_CLOSE });
  await settled();
  expect(mockRan).toEqual(['A']);
  unmount();
});

test('tapping a notification runs the process of that notification', async () => {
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

test('a message shows an alert on iOS, and nothing on the web', async () => {
  const ios = open('ios');
  await ios.receive({ displayNotification: true, title: '', ...order('A') });
  expect(ios.trace).toEqual([{ alert: ['App notification', 'Default body'] }]);
  ios.unmount();

  const web = open('web');
  await web.receive({ displayNotification: true, title: 'Hola' });
  expect([web.trace, notices()]).toEqual([[], []]);
  web.unmount();
});
