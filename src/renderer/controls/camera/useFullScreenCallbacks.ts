import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import {
  appStateSelectFullScreenCameraOnBarCodeRead,
  appStateSelectFullScreenCameraOnClose,
  appStateSelectFullScreenCameraOnQRCodeRead,
  appStateSelectFullScreenCameraOnRejectedPermissions,
  appStateSelectFullScreenCameraOnStartRecord,
  appStateSelectFullScreenCameraOnStopRecord,
  appStateSelectFullScreenCameraOnTakePicture,
} from '@/shell/appState/selectors';

/** The callbacks of the flow that opened the camera. */
export const useFullScreenCallbacks = () => ({
  onBarCodeRead: useAppStateSelector(appStateSelectFullScreenCameraOnBarCodeRead),
  onQRCodeRead: useAppStateSelector(appStateSelectFullScreenCameraOnQRCodeRead),
  onTakePicture: useAppStateSelector(appStateSelectFullScreenCameraOnTakePicture),
  onStartRecord: useAppStateSelector(appStateSelectFullScreenCameraOnStartRecord),
  onStopRecord: useAppStateSelector(appStateSelectFullScreenCameraOnStopRecord),
  onRejectedPermissions: useAppStateSelector(appStateSelectFullScreenCameraOnRejectedPermissions),
  onClose: useAppStateSelector(appStateSelectFullScreenCameraOnClose),
});
