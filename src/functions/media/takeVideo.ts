import type { CallableArgs } from '@/processor/types';
import { AppStateConstants } from '@/shell/appState/constants';

/**
 * Opens the camera for a video. Runs `onStopRecord` and `onStartRecord` once the recording has
 * ended, because both get the path of the video.
 */
export function callableTakeVideo({
  functionId,
  callbacks,
  executeProcesses,
  store,
}: CallableArgs) {
  store.dispatch({
    type: AppStateConstants.FULL_SCREEN_CAMERA_REQUEST_OPEN,
    payload: {
      onStopRecord(path: string) {
        void executeProcesses(functionId, callbacks.onStopRecord, path);
        void executeProcesses(functionId, callbacks.onStartRecord, path);
      },
    },
  });
}
