import type { CallableArgs } from '@/processor/types';

interface Services {
  getScreenDimentions: () => { width: number; height: number };
}

/** Reports the size of the app's window. */
export const getScreenDimentionsBuilder =
  ({ getScreenDimentions }: Services) =>
  ({ functionId, callbacks, executeProcesses }: CallableArgs) => {
    const { width, height } = getScreenDimentions();
    void executeProcesses(functionId, callbacks.success, { width, height });
  };
