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

/** What the flow that opened the camera wants to hear. */
export const useFullScreenCallbacks = () => ({
  onBarCodeRead: useAppStateSelector(appStateSelectFullScreenCameraOnBarCodeRead),
  onQRCodeRead: useAppStateSelector(appStateSelectFullScreenCameraOnQRCodeRead),
  onTakePicture: useAppStateSelector(appStateSelectFullScreenCameraOnTakePicture),
  onStartRecord: useAppStateSelector(appStateSelectFullScreenCameraOnStartRecord),
  onStopRecord: useAppStateSelector(appStateSelectFullScreenCameraOnStopRecord),
  onRejectedPermissions: useAppStateSelector(appStateSelectFullScreenCameraOnRejectedPermissions),
  onClose: useAppStateSelector(appStateSelectFullScreenCameraOnClose),
});
