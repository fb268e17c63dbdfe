import { act, render } from '@testing-library/react';

import { reportConnectionReturn } from '@/shell/connectionReturn';
import { httpClient } from '@/shell/httpClient';

import { defaultLoadingLottie } from './defaultLoadingLottie';

import { ControlLottie } from '.';

jest.mock('./AnimationView', () => ({ AnimationView: () => 'playing' }));

test('an animation that could not load plays once the connection returns', async () => {
  const get = jest.spyOn(httpClient, 'get').mockRejectedValueOnce(new Error('offline'));
  get.mockResolvedValue({ data: defaultLoadingLottie });
  const { container } = render(<ControlLottie src="https://velmora.test/offer.json" />);
  await act(async () => {});
  expect(container.textContent).toBe('');
  await act(async () => reportConnectionReturn());
  expect(container.textContent).toBe('playing');
  get.mockRestore();
});
