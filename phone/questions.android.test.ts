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
  'on Android %s (API level %d), the answer "%s" is followed by %d more location requests',
  async (_, version, answer, times) => {
    jest.mocked(requestForegroundPermissionsAsync).mockClear();
    jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);
    jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue(answer);
    await geolocationEnsurePermissions({});
    expect(requestForegroundPermissionsAsync).toHaveBeenCalledTimes(times);
  },
);

test('reading the position fails after 15 seconds without a signal', async () => {
  jest.mocked(getCurrentPositionAsync).mockReturnValue(new Promise(() => {}));
  jest.useFakeTimers();
  const reading = expect(getLocation({ desiredAccuracy: '' })).rejects.toThrow();
  await jest.advanceTimersByTimeAsync(15_000);
  jest.useRealTimers();
  await reading;
});

test('a new listener for text messages replaces the previous one and ends after one message', () => {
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
