import { wantsLessMotion } from '@/shell/platform/reducedMotion';

const DURATIONS = new Map<unknown, number>([
  ['Slow', 800],
  ['Regular', 400],
  ['Fast', 200],
]);

/** Returns the duration in ms, or 0 if the device asks for reduced motion. */
export const computeTransitionSpeed = (speed?: unknown) =>
  wantsLessMotion() ? 0 : (DURATIONS.get(speed) ?? 400);

export const executeTransition = (speed?: unknown) =>
  new Promise<void>((resolve) => setTimeout(resolve, computeTransitionSpeed(speed)));
