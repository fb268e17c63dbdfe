import { act, render, screen } from '@testing-library/react';
import { AppState } from 'react-native';

import { AppStateConstants } from '@/shell/appState/constants';

import { passTime } from '../../../test/passTime';
import { prepareApp } from '../../../test/prepareApp';
import { noting, onePage } from '../../../test/renderPages';

import { AppBooter } from './AppBooter';

const mockStored: { appProcessId?: string; appProcessParams?: Record<string, unknown> }[] = [];

jest.mock('@/shell/platform/fonts', () => ({
  loadFonts: () => new Promise((done) => setTimeout(done)),
}));
jest.mock('@/shell/auth/session', () => ({ saveClientAppTokenInPreviewer: jest.fn() }));
jest.mock('@/shell/notifications/useApplicationNotifications', () => ({
  useApplicationNotifications: () => undefined,
}));
jest.mock('@/shell/notifications/stored', () => ({
  getMessagePushNotification: async () => mockStored[0],
  removeMessagePushNotification: async () => void mockStored.pop(),
}));
jest.mock('@/processor/functionDefinitions', () => ({
  functionDefinitions: { note: jest.fn() },
}));

const definition = {
  pages: onePage({ id: 'text', tag: 'text', text: 'Hola' }),
  appProcesses: { process: { name: 'process', functions: ['run'] } },
  functions: { run: noting('ran') },
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

async function boot() {
  const app = await prepareApp(definition);
  render(<AppBooter appId="app" projectId="project" processor={app.processor} />, {
    wrapper: app.Stores,
  });
  return app;
}

test('the first page replaces the splash screen even if nobody is signed in', async () => {
  await boot();
  expect(screen.queryByText('Hola')).toBeNull();
  await passTime(100);
  expect(screen.queryByText('Hola')).not.toBeNull();
});

describe('the process of a stored push notification', () => {
  const { functionDefinitions } = jest.requireMock('@/processor/functionDefinitions');
  beforeEach(() => {
    functionDefinitions.note.mockClear();
    mockStored.splice(0, 1, { appProcessId: 'process' });
  });

  async function bootWithReturns() {
    const addListener = jest.spyOn(AppState, 'addEventListener');
    const app = await boot();
    const listeners = addListener.mock.calls.map(([, listener]) => listener);
    addListener.mockRestore();
    return { ...app, returnToApp: () => listeners.forEach((listener) => listener('active')) };
  }

  test('runs once if the shopper returns to the app twice in a row', async () => {
    const { returnToApp } = await bootWithReturns();
    returnToApp();
    returnToApp();
    await passTime(100);
    expect(functionDefinitions.note).toHaveBeenCalledTimes(1);
    expect(mockStored).toEqual([]);
  });

  test('starts when the loader closes, and leaves a newer notification stored', async () => {
    const { store, returnToApp } = await bootWithReturns();
    act(() => void store.dispatch({ type: AppStateConstants.LOADING_PAGE_REQUEST_OPEN }));
    returnToApp();
    await passTime(100);
    expect([functionDefinitions.note.mock.calls.length, mockStored.length]).toEqual([0, 1]);

    mockStored.splice(0, 1, { appProcessId: 'process', appProcessParams: { order: 2 } });
    act(() => void store.dispatch({ type: AppStateConstants.LOADING_PAGE_REQUEST_CLOSE }));
    await passTime(100);
    expect([functionDefinitions.note.mock.calls.length, mockStored.length]).toEqual([1, 1]);
  });
});
