import type { CallableArgs } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';

/** Opens the camera until it has read a QR code or barcode, then runs the callback `handler`. */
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
