import { act, fireEvent, render } from '@testing-library/react';

import { reportConnectionReturn } from '@/shell/connectionReturn';

import { ControlImage } from './index';

test('a picture that fails to load is hidden until its source changes or the connection returns', () => {
  const onError = jest.fn();
  const picture = (name: string) => (
    <ControlImage source={{ uri: `https://velmora.test/${name}` }} onError={onError} />
  );
  const { container, rerender } = render(picture('a.png'));
  const drawn = () => container.querySelector('img');
  fireEvent.error(drawn()!);
  expect([drawn(), onError.mock.calls.length]).toEqual([null, 1]);
  rerender(picture('b.png'));
  expect(drawn()?.src).toMatch(/b\.png$/);
  fireEvent.error(drawn()!);
  act(reportConnectionReturn);
  expect(drawn()?.src).toMatch(/b\.png$/);
});
