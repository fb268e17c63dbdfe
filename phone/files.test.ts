import { manipulateAsync } from 'expo-image-manipulator';
import { printAsync } from 'expo-print';
import { shareAsync } from 'expo-sharing';
import { Image, Platform, Share } from 'react-native';

import { resizePicture } from '@/shell/platform/images';
import { printDocument } from '@/shell/platform/print';
import { openShareSheet } from '@/shell/platform/share';

jest.mock('expo-image-manipulator', () => ({
  manipulateAsync: jest.fn(async () => ({})),
  SaveFormat: {},
}));
jest.mock('expo-print', () => ({ printAsync: jest.fn() }));
jest.mock('expo-sharing', () => ({ shareAsync: jest.fn() }));

const PATH = '/data/mi foto #1.jpg';
const ADDRESS = 'file:///data/mi%20foto%20%231.jpg';

test('a picture path without "file://" can be resized, printed and shared', async () => {
  const getSize = jest.spyOn(Image, 'getSize');
  getSize.mockImplementation((_, found) => void found?.(10, 10));
  const size = { width: 5, height: 5 };
  const look = { format: 'PNG', quality: 100, rotation: 0, mode: 'cover' } as const;
  await resizePicture({ uri: PATH, ...size, ...look });
  await printDocument(PATH);
  expect(getSize.mock.calls[0]![0]).toBe(ADDRESS);
  expect(jest.mocked(manipulateAsync).mock.calls[0]![0]).toBe(ADDRESS);
  expect(printAsync).toHaveBeenCalledWith({ uri: ADDRESS });

  const share = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' } as never);
  await openShareSheet({ url: PATH, title: 'Foto', message: 'Mira' });
  const shared =
    Platform.OS === 'ios' ? share.mock.calls[0]![0] : jest.mocked(shareAsync).mock.calls[0]![0];
  expect(JSON.stringify(shared)).toContain(ADDRESS);
});
