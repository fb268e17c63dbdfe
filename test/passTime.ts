import { act } from '@testing-library/react';

/** Advances the fake timers and renders the resulting changes. */
export const passTime = (milliseconds: number) =>
  act(async () => void (await jest.advanceTimersByTimeAsync(milliseconds)));
