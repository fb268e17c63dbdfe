import { render, screen } from '@testing-library/react';
import { AppState } from 'react-native';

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

test('the first page follows the splash screen, also when nobody is signed in', async () => {
  await boot();
  expect(screen.queryByText('Hola')).toBeNull();
  await passTime(100);
  expect(screen.queryByText('Hola')).not.toBeNull();
});

test('two quick returns to the app run a stored message once', async () => {
  const addListener = jest.spyOn(AppState, 'addEventListener');
  const { functionDefinitions } = jest.requireMock('@/processor/functionDefinitions');
  await boot();
  const listeners = addListener.mock.calls.map(([, listener]) => listener);
  const returnToApp = () => listeners.forEach((listener) => listener('active'));
  mockStored.push({ appProcessId: 'process' });
  returnToApp();
  returnToApp();
  await passTime(100);
  expect(functionDefinitions.note).toHaveBeenCalledTimes(1);
  expect(mockStored).toEqual([]);
});
