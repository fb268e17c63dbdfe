import type { CallableArgs } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';

/** Opens the camera over the page and reports the photo's path. */
export function callableTakePhoto({
  functionId,
  callbacks,
  executeProcesses,
  store,
}: CallableArgs) {
  const close = () => store.dispatch({ type: AppStateConstants.FULL_SCREEN_CAMERA_REQUEST_CLOSE });
  store.dispatch({
    type: AppStateConstants.FULL_SCREEN_CAMERA_REQUEST_OPEN,
    payload: {
      onTakePicture(path: string) {
        close();
        if (path) void executeProcesses(functionId, callbacks.onTake, path);
      },
      onClose: () => void executeProcesses(functionId, callbacks.onCancel),
      onRejectedPermissions() {
        void executeProcesses(functionId, callbacks.onRejectedPermissions);
        close();
      },
    },
  });
}
