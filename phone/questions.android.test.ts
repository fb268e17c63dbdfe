import { startSmsHandling } from '@eabdullazyanov/react-native-sms-user-consent';
import { getCurrentPositionAsync, requestForegroundPermissionsAsync } from 'expo-location';
import { PermissionsAndroid, Platform } from 'react-native';

import { geolocationEnsurePermissions, getLocation } from '@/functions/geography/geolocation';
import { readNextMessage } from '@/shell/platform/sms';

jest.mock('expo-location', () => ({
  Accuracy: {},
  getCurrentPositionAsync: jest.fn(),
  hasServicesEnabledAsync: async () => true,
  requestForegroundPermissionsAsync: jest.fn(),
}));
jest.mock('@eabdullazyanov/react-native-sms-user-consent', () => ({ startSmsHandling: jest.fn() }));

test.each([
  ['11', 30, 'denied', 0],
  ['11', 30, 'never_ask_again', 0],
  ['11', 30, 'granted', 1],
  ['12', 31, 'denied', 1],
] as const)(
  'Android %s (%d), after "%s", asks %d times more',
  async (_, version, answer, times) => {
    jest.mocked(requestForegroundPermissionsAsync).mockClear();
    jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);
    jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue(answer);
    await geolocationEnsurePermissions({});
    expect(requestForegroundPermissionsAsync).toHaveBeenCalledTimes(times);
  },
);

test('below ground, where no position comes, nobody waits for ever', async () => {
  jest.mocked(getCurrentPositionAsync).mockReturnValue(new Promise(() => {}));
  jest.useFakeTimers();
  const reading = expect(getLocation({ desiredAccuracy: '' })).rejects.toThrow();
  await jest.advanceTimersByTimeAsync(15_000);
  jest.useRealTimers();
  await reading;
});

test('Android asks about messages for one page at a time', () => {
  const stops = [jest.fn(), jest.fn()];
  stops.forEach((stop) => jest.mocked(startSmsHandling).mockReturnValueOnce(stop));
  const onMessage = jest.fn();
  readNextMessage(jest.fn());
  readNextMessage(onMessage);
  expect(stops.map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  const [report] = jest.mocked(startSmsHandling).mock.calls[1]!;
  report({ sms: 'Tu código es 123456' });
  expect(onMessage.mock.calls).toEqual([['Tu código es 123456']]);
  expect(stops.map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});
