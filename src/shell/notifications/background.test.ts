import { backgroundMessageHandler } from './background';
import {
  getMessagePushNotification,
  removeMessagePushNotification,
  setMessagePushNotification,
} from './stored';

const receive = (notice: unknown) => {
  const notificationParams = typeof notice === 'string' ? notice : JSON.stringify(notice);
  return backgroundMessageHandler({ data: { notificationParams } });
};
const nothing = { appProcessId: undefined, appProcessParams: undefined };

beforeEach(removeMessagePushNotification);

test('a new message replaces the stored one, including its parameters', async () => {
  await receive({ appProcessId: 'a', appProcessParams: { order: 1 } });
  // The process must be stored by now, as Android may stop the app once the handler has resolved.
  expect(localStorage.getItem('pushNotificationAppProcessId')).toBe('a');
  expect(await getMessagePushNotification()).toEqual({
    appProcessId: 'a',
    appProcessParams: { order: 1 },
  });
  await receive({ appProcessId: 'b' });
  expect(await getMessagePushNotification()).toEqual({ ...nothing, appProcessId: 'b' });
  await removeMessagePushNotification();
  expect(await getMessagePushNotification()).toEqual(nothing);
});

test.each([
  { appProcessId: 'a', isOpenRemote: true },
  { appProcessId: 'a', appId: 'app_other' },
  { appProcessParams: { order: 1 } },
  '{oops',
])('the message %j is not stored', async (notice) => {
  await receive(notice);
  expect(await getMessagePushNotification()).toEqual(nothing);
});

test('a message that arrives while another one is being read is not mixed with it', async () => {
  void setMessagePushNotification({ appProcessId: 'a', appProcessParams: { order: 1 } });
  const first = getMessagePushNotification();
  void setMessagePushNotification({ appProcessId: 'b' });
  const second = getMessagePushNotification();
  expect(await first).toEqual({ appProcessId: 'a', appProcessParams: { order: 1 } });
  expect(await second).toEqual({ ...nothing, appProcessId: 'b' });
});
