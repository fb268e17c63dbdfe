import { act } from '@testing-library/react';

/** Moves the fake clock on, and draws what comes of it. */
export const passTime = (milliseconds: number) =>
  act(async () => void (await jest.advanceTimersByTimeAsync(milliseconds)));
