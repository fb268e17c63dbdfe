import { readdirSync } from 'node:fs';
import { parse } from 'node:path';

import notifee, { EventType } from 'react-native-notify-kit';

import { localNotifications } from '@/shell/platform/localNotifications';

test('notifications name an existing sound file without its extension, as Android requires', async () => {
  await localNotifications.createChannel('orders');
  const sounds = readdirSync('src/assets/sounds').map((file) => parse(file).name);
  expect(sounds).toContain(jest.mocked(notifee.createChannel).mock.calls[0]![0].sound);
});

test('a press on a notification is reported in the foreground and in the background', async () => {
  const heard = jest.fn();
  localNotifications.onPress(heard);
  const press = {
    type: EventType.PRESS,
    detail: { notification: { data: { notice: 'your order' } } },
  };
  for (const follow of [notifee.onForegroundEvent, notifee.onBackgroundEvent]) {
    await jest.mocked(follow).mock.lastCall?.[0](press);
  }
  expect(heard.mock.calls).toEqual([['your order'], ['your order']]);
});
