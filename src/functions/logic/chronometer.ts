import type { CallableArgs } from '@/processor/types';

const twoDigits = (number: number) => String(number).padStart(2, '0');

const clockText = (seconds: number) =>
  [Math.floor(seconds / 3_600), Math.floor(seconds / 60) % 60, seconds % 60]
    .map(twoDigits)
    .join(':');

/** Starts the app's only chronometer, or stops it if it is running. */
export const chronometerBuilder =
  () =>
  ({ functionId, callbacks, executeProcesses, processor }: CallableArgs) => {
    const { root } = processor;
    try {
      if (root.arrayTimers.length > 0) {
        root.clearTimers();
        return;
      }
      let seconds = 0;
      const tick = () => {
        seconds += 1;
        void executeProcesses(functionId, callbacks.successProcess, clockText(seconds));
      };
      root.registerTimer({ timer: setInterval(tick, 1_000) });
    } catch {
      void executeProcesses(undefined, callbacks.errorProcess);
    }
  };
