import { render } from '@testing-library/react';

import { passTime } from '../../../test/passTime';

import { loadWhenDrawn } from './loadWhenDrawn';

test('a component that failed to load is requested again, and then cached for all its uses', async () => {
  jest.useFakeTimers();
  const Part = ({ text }: { text: string }) => <b>{text}</b>;
  const load = jest.fn(async () => Part);
  load.mockRejectedValueOnce(new Error('Offline'));
  const Lazy = loadWhenDrawn(load);

  const { container, rerender } = render(<Lazy text="Mapa" />);
  await passTime(2999);
  expect(container.textContent).toBe('');
  rerender(<Lazy text="Otro mapa" />);
  await passTime(1);
  expect(container.textContent).toBe('Otro mapa');
  expect(render(<Lazy text="Tercero" />).container.textContent).toBe('Tercero');
  expect(load).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
