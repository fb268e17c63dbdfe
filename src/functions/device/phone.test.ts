import type { Callable, RootProcessor } from '@/processor/types';

import { prepareDefinition } from '../../../test/runDefinition';
import { runFunction } from '../../../test/runFunction';

import { callableBasedOnCurrentOs } from './basedOnCurrentOs';
import { buildCallableDebugLog } from './debugLog';
import { callableFirebaseMessagingCheckPermission } from './firebaseMessagingCheckPermission';
import { getConnectionType } from './getConnectionType';
import { buildCallableGetDeviceInfo } from './getDeviceInfo';
import { launchAppReview } from './launchAppReview';
import { launchAppUpdate } from './launchAppUpdate';
import { buildCallablePushNotificationRequestPermission } from './pushNotificationRequestPermission';
import { vibration } from './vibration';

async function run(kind: unknown, entryVars = {}, root: Partial<RootProcessor> = {}) {
  const { processor, store, trace } = prepareDefinition({}, { root });
  const { ran } = await runFunction(kind as Callable, entryVars, { processor, store });
  return [...ran, ...trace];
}

test.each([
  ['ios', 'onIos'],
  ['android', 'onAndroid'],
  ['web', 'onWeb'],
])('on %s, the callback %s runs', async (platformOS, list) => {
  expect(await run(callableBasedOnCurrentOs, {}, { platformOS })).toEqual([[list]]);
});

describe('getDeviceInfo', () => {
  const getter = (value: unknown, isKnown = true) => ({
    status: () => isKnown,
    function: async () => value,
  });
  const kind = buildCallableGetDeviceInfo({
    getBuildNumber: getter('42'),
    getCarrier: getter('unknown', false),
  } as never);
  const wrong = { alert: ['VALUE ERROR.', 'THE "propName" VALUE ENTERED IS INCORRECT.'] };

  test.each([
    ['buildNumber', false, [['onComputed', '42']]],
    ['carrier', false, [['onError', 'unknown']]],
    ['model', false, []],
    ['constructor', true, [wrong]],
  ])(
    'the property %s (preview build: %s) leads to %j',
    async (propName, isInDevelopment, happened) => {
      expect(await run(kind, { propName }, { isInDevelopment })).toEqual(happened);
    },
  );
});

const desk = navigator as { connection?: EventTarget };
test.each([
  [true, []],
  [false, [['offline']]],
])('a desktop browser reports only that it is offline (online: %s)', async (isOnline, lists) => {
  const connection = (desk.connection ??= new EventTarget()); // no `type`, like desktop browsers
  jest.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  globalThis.fetch = async () => new Response(); // the connection is checked with a request
  connection.dispatchEvent(new Event('change'));
  expect(await run(getConnectionType)).toEqual(lists);
});

test.each([
  ['250', [250], []],
  [2.5, [], [{ alert: ['Invalid vibration time', '2.5'] }]],
  [-1, [], [{ alert: ['Invalid vibration time', '-1'] }]],
])('the phone vibrates only for valid durations: %j', async (vibrationTime, felt, happened) => {
  const vibrate = jest.fn();
  Object.assign(navigator, { vibrate });
  expect(await run(vibration, { vibrationTime })).toEqual(happened);
  expect(vibrate.mock.calls.flat()).toEqual(felt);
});

test.each([
  ['web', async () => 1, [['ae'], ['ah', 1]]],
  ['web', async () => Promise.reject(new Error()), [['ac'], ['ah', -1]]],
  ['android', async () => 0, [['ad'], ['ah', 0]]],
  ['android', async () => 9, [['ah', 9]]],
])('on %s, the permission status from %s runs %j', async (platformOS, hasPermission, lists) => {
  const firebase = { messaging: () => ({ hasPermission }) } as never;
  const ran = await run(callableFirebaseMessagingCheckPermission, {}, { platformOS, firebase });
  expect(ran).toEqual(lists);
});

test('a browser has no store, and preview builds show a sample review dialog', async () => {
  expect(await run(launchAppReview)).toEqual([['onError', 'OS version not supported']]);
  expect(await run(launchAppUpdate)).toEqual([['onNoUpdateAvailable']]);

  const openConfirmAlert = jest.fn();
  const root = { isInDevelopment: true, openConfirmAlert };
  expect(await run(launchAppReview, {}, root)).toEqual([['onLaunched']]);
  openConfirmAlert.mock.calls[0][0].onCancel();
  expect(openConfirmAlert.mock.calls.map(([{ isOpened }]) => isOpened)).toEqual([true, false]);
});

describe('pushNotificationRequestPermission', () => {
  const registered: unknown[] = [];
  const firebase = {
    messaging: () => ({
      registerDeviceForRemoteMessages: async () => registered.push('device'),
    }),
  };
  const cloud = {
    rendererUpdateCloudMessageToken: async (request: { messageToken: string }) => {
      registered.push(request);
      return request.messageToken === 'bad'
        ? { success: false, errorMessage: 'No' }
        : { success: true };
    },
  };
  const request = (messageToken: string) => ({ appId: 'app', projectId: 'project', messageToken });
  const failOnce = () => {
    let isFirst = true;
    return async () => {
      if (!isFirst) return 'second';
      isFirst = false;
      throw new Error('Not registered yet');
    };
  };
  const refuse = async () => {
    throw new Error('Notifications permission not granted');
  };
  beforeEach(() => registered.splice(0));

  test.each([
    ['a token', async () => {}, async () => 'first', [request('first')], ['success']],
    ['a token after retry', async () => {}, failOnce(), ['device', request('second')], ['success']],
    ['no token', async () => {}, async () => '', [], ['success']],
    ['a rejected token', async () => {}, async () => 'bad', [request('bad')], ['error', 'No']],
    ['a refusal', refuse, async () => 'x', [], ['error', 'Notifications permission not granted']],
  ])('reports the outcome for %s', async (_, requestPermission, getToken, sent, list) => {
    const kind = buildCallablePushNotificationRequestPermission({ requestPermission, getToken });
    expect(await run(kind, {}, { firebase, cloud } as never)).toEqual([list]);
    expect(registered).toEqual(sent);
  });
});

test('only a preview build sends its log to the preview server', async () => {
  const log = jest.spyOn(console, 'log').mockImplementation();
  const post = jest.fn().mockRejectedValue(new Error('No connection'));
  const kind = buildCallableDebugLog({ httpClient: { post }, hostname: 'https://platform.test' });
  const value: Record<string, unknown> = { total: 12 };
  value.self = value;
  await run(kind, { D: value });
  expect(post).not.toHaveBeenCalled();
  await run(kind, { D: value }, { isInDevelopment: true });
  expect(post).toHaveBeenCalledWith('https://platform.test/previewer/app/app/log', {
    content: '{"total":12,"self":"[recursive]"}',
    userId: null,
    platform: 'web',
  });
  expect(log.mock.calls).toEqual([[value], [value]]);
});
