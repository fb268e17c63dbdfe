import type { CallableArgs } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';

/** Opens the camera until it reads a code of the type in `handler`, then runs that callback. */
export const readCode =
  (handler: 'onQRCodeRead' | 'onBarCodeRead') =>
  ({ functionId, callbacks, executeProcesses, store }: CallableArgs) => {
    store.dispatch({
      type: AppStateConstants.FULL_SCREEN_CAMERA_REQUEST_OPEN,
      payload: {
        [handler](event: unknown) {
          store.dispatch({ type: AppStateConstants.FULL_SCREEN_CAMERA_REQUEST_CLOSE });
          if (event) void executeProcesses(functionId, callbacks[handler], event);
        },
      },
    });
  };
