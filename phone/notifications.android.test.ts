import { readdirSync } from 'node:fs';
import { parse } from 'node:path';

import notifee from 'react-native-notify-kit';

import { localNotifications } from '@/shell/platform/localNotifications';

test('notifications ask for a sound by the name that Android gives it', async () => {
  await localNotifications.createChannel('orders');
  const sounds = readdirSync('src/assets/sounds').map((file) => parse(file).name);
  expect(sounds).toContain(jest.mocked(notifee.createChannel).mock.calls[0]![0].sound);
});
