import { useRef, type Ref } from 'react';

import { jsonStringifyRecursive } from '@/shell/values';

import { ControlText } from '../ControlText';
import { ControlView } from '../ControlView';
import type { AtomStyle } from '../ControlView/viewStyle';

import { DeviceCamera } from './DeviceCamera';
import { useCameraPermission } from './cameraPermissionStore';
import { zoomOfDevice } from './cameraZoom';
import type {
  CameraNotices,
  CameraPosition,
  CameraRejection,
  CodeReadEvent,
  ControlCameraHandle,
  DeviceCameraHandle,
} from './types';
import { useAppIsInForeground } from './useAppIsInForeground';
import { useCameraCodeScanner } from './useCameraCodeScanner';
import { useCameraDeviceState } from './useCameraDeviceState';
import { useCameraError } from './useCameraError';
import { useCameraHandle } from './useCameraHandle';

interface Props {
  ref?: Ref<ControlCameraHandle>;
  isActive: boolean;
  style?: AtomStyle;
  device: CameraPosition;
  isTorchOn: boolean;
  /** From 0, the smallest zoom of the camera, to 1, its largest. */
  zoom: number;
  videoResolutionWidth?: number;
  videoResolutionHeight?: number;
  onZoomChange?: (zoom: number) => void;
  /** If set, the camera only scans codes. */
  onCodeReaded?: (event: CodeReadEvent) => void;
  onIsTorchOnChange?: (isOn: boolean) => void;
  onPermissionRejected?: (reason: CameraRejection) => void;
  notices?: CameraNotices;
}

export function ControlCamera({ ref, isActive, style, device, isTorchOn, zoom, ...props }: Props) {
  const { videoResolutionWidth: width, videoResolutionHeight: height, notices } = props;
  const picture = useRef<DeviceCameraHandle>(null);
  const status = useCameraPermission(props.onPermissionRejected);
  const { position, selectedDevice, isChangingDevice } = useCameraDeviceState(device);
  const { error, isReconnecting, setError } = useCameraError(isActive);
  const { onCodes, isProcessing } = useCameraCodeScanner(props.onCodeReaded);
  const isInForeground = useAppIsInForeground();
  const hasSound = useCameraHandle({ ref, picture, selectedDevice, zoom, ...props });

  const draw = () => {
    if (isReconnecting) return notices?.lost ?? 'Reconnecting';
    if (status !== 'granted') {
      return notices?.[status] ?? `The application has no access to device camera [${status}]`;
    }
    if (!selectedDevice) return notices?.missing ?? 'No camera available';
    if (error) return notices?.failed ?? jsonStringifyRecursive(error);
    return (
      <DeviceCamera
        key={selectedDevice.id}
        ref={picture}
        position={position}
        device={selectedDevice}
        isActive={isActive && !isChangingDevice && isInForeground}
        isPaused={isProcessing}
        isTorchOn={isTorchOn}
        zoom={zoomOfDevice(zoom, selectedDevice)}
        hasSound={hasSound && !onCodes}
        videoSize={width && height ? { width, height } : undefined}
        onCodes={onCodes}
        onError={setError}
      />
    );
  };
  const content = draw();
  return (
    <ControlView style={{ ...styles.box, width: style?.width, height: style?.height }}>
      {typeof content === 'string' ? (
        <ControlText style={styles.notice}>{content}</ControlText>
      ) : (
        content
      )}
    </ControlView>
  );
}

const styles = {
  box: {
    overflow: 'hidden',
    backgroundColor: 'black',
    alignItems: 'center',
    justifyContent: 'center',
  },
  // `maxWidth` keeps the notice inside the viewfinder that pages draw over the camera.
  notice: { color: 'white', fontSize: 16, textAlign: 'center', maxWidth: 250 },
};
