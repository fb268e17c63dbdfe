import type { CallableArgs } from '@/processor/types';

interface Services {
  getScreenDimentions: () => { width: number; height: number };
}

/** Reports the size of the window that the app is drawn in. */
export const getScreenDimentionsBuilder =
  ({ getScreenDimentions }: Services) =>
  ({ functionId, callbacks, executeProcesses }: CallableArgs) => {
    const { width, height } = getScreenDimentions();
    void executeProcesses(functionId, callbacks.success, { width, height });
  };
