import { addEventListener } from '@react-native-community/netinfo';
import { deleteToken, getToken } from '@react-native-firebase/messaging';

import { messaging } from '@/shell/platform/messaging';

const [[follow]] = jest.mocked(addEventListener).mock.calls as unknown as [
  [(state: { isConnected: boolean }) => void],
];
const connect = async (isConnected: boolean) => {
  follow({ isConnected });
  await new Promise(setImmediate);
};

test('a push token that could not be deleted at logout is deleted once the phone is online again', async () => {
  jest.mocked(deleteToken).mockRejectedValueOnce(new Error('offline'));
  await expect(messaging.deleteToken()).rejects.toThrow('offline');
  await connect(false);
  expect(deleteToken).toHaveBeenCalledTimes(1);
  await connect(true);
  expect(deleteToken).toHaveBeenCalledTimes(2);
  await connect(true);
  expect(deleteToken).toHaveBeenCalledTimes(2);
});

test('the push token of the last member is deleted before the next member gets one', async () => {
  jest.mocked(deleteToken).mockRejectedValueOnce(new Error('offline'));
  await expect(messaging.deleteToken()).rejects.toThrow('offline');
  const order: string[] = [];
  jest.mocked(deleteToken).mockImplementationOnce(async () => void order.push('delete'));
  jest.mocked(getToken).mockImplementationOnce(async () => String(order.push('get')));
  await messaging.getToken();
  expect(order).toEqual(['delete', 'get']);
});
