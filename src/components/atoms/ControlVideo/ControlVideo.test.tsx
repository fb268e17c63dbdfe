import { act, render } from '@testing-library/react';

import { deviceFiles } from '@/shell/platform/files';

import { ControlVideo } from '.';

const address = 'https://velmora.test/a.mp4';
const download = jest.spyOn(deviceFiles, 'downloadToTemporary');
const remove = jest.spyOn(deviceFiles, 'removeTemporary').mockResolvedValue();
const played = (container: HTMLElement) =>
  container.querySelector('video')?.getAttribute('src') ?? undefined;

beforeEach(() => {
  jest.clearAllMocks();
  jest.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue();
});

test('a video plays from a temporary copy, which is deleted when the video is closed', async () => {
  download.mockResolvedValue('blob:copy');
  const onVideoLoaded = jest.fn();
  const { container, unmount } = render(
    <ControlVideo videoConfig={{ uri: address }} onVideoLoaded={onVideoLoaded} />,
  );
  expect(container.innerHTML).toBe('');
  await act(async () => {});
  expect(played(container)).toBe('blob:copy');
  expect(onVideoLoaded).toHaveBeenCalledTimes(1);
  unmount();
  expect(remove).toHaveBeenCalledWith('blob:copy');
});

test('a copy that arrives too late is deleted and not shown', async () => {
  let finish = (_path: string) => {};
  download.mockReturnValueOnce(new Promise((resolve) => (finish = resolve)));
  const { container, rerender } = render(<ControlVideo videoConfig={{ uri: address }} />);
  rerender(<ControlVideo videoConfig={{ uri: '/local.mp4' }} />);
  await act(async () => finish('blob:late'));
  expect(played(container)).toBe('/local.mp4');
  expect(remove.mock.calls).toEqual([['blob:late']]);
});

test('nothing plays when the download fails', async () => {
  download.mockRejectedValueOnce(new Error('404'));
  const onVideoLoaded = jest.fn();
  const { container } = render(
    <ControlVideo videoConfig={{ uri: address }} onVideoLoaded={onVideoLoaded} />,
  );
  await act(async () => {});
  expect([played(container), onVideoLoaded.mock.calls]).toEqual([undefined, []]);
});
