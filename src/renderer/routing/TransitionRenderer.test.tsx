import { render } from '@testing-library/react';

import { TransitionRenderer } from './TransitionRenderer';

test.each([
  [false, 800],
  [true, 0],
])('with reduced motion set to %j, the transition takes %i ms', (matches, duration) => {
  const animate = jest.fn(() => ({ cancel() {} }));
  Object.assign(Element.prototype, { animate });
  Object.assign(globalThis, { matchMedia: () => ({ matches }) });
  render(<TransitionRenderer transition={{ type: 'SlideTop', speed: 'Slow' }} />);
  expect(animate).toHaveBeenCalledWith(expect.anything(), expect.objectContaining({ duration }));
});
