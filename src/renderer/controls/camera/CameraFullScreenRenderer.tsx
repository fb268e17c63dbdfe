import {
  useContext,
  useMemo,
  useRef,
  useState,
  type PropsWithChildren,
  type RefObject,
} from 'react';
import { StyleSheet, View } from 'react-native';

import type { CameraPosition, ControlCameraHandle } from '@/components/atoms/ControlCamera/types';
import { overlayZIndexes } from '@/renderer/app/overlayZIndexes';
import { defaultRendererContext } from '@/renderer/context';
import { useAppStateDispatch } from '@/renderer/events/appStateHooks';
import { useLayerFocus } from '@/renderer/page/useLayerFocus';
import { AppStateConstants } from '@/shell/appState/constants';
import { delay } from '@/shell/async';

import { CameraButton } from './CameraButton';
import { cameraNotices } from './cameraNotices';
import { cameraRenderGetOnQrCallback } from './cameraRenderGetOnQrCallback';
import { FullScreenCameraMode, fullScreenCameraModeOf } from './fullScreenCameraMode';
import { useFullScreenCallbacks } from './useFullScreenCallbacks';
import { useShutter } from './useShutter';

const TORCH_TIME = 500;
const LIT = '#ffc400';

/** Turns the torch off before closing the camera: on some phones it would otherwise stay on. */
function useClose(setIsTorchOn: (isOn: boolean) => void, onClose?: () => void) {
  const dispatch = useAppStateDispatch();
  const isClosing = useRef(false);
  return async () => {
    if (isClosing.current) return;
    isClosing.current = true;
    setIsTorchOn(false);
    await delay(TORCH_TIME);
    dispatch({ type: AppStateConstants.FULL_SCREEN_CAMERA_REQUEST_CLOSE });
    onClose?.();
  };
}

interface ShutterProps {
  mode: FullScreenCameraMode;
  isRecording: boolean;
  onPress: () => void;
}

/** The button for photos and videos. Codes need none: they are read as soon as they are in view. */
function Shutter({ mode, isRecording, onPress }: ShutterProps) {
  if (mode === FullScreenCameraMode.TAKING_PHOTO) {
    return <CameraButton icon="camera" family="Feather" label="Tomar foto" onPress={onPress} />;
  }
  if (mode !== FullScreenCameraMode.RECORDING_VIDEO) return null;
  const [icon, label] = isRecording ? ['video-off', 'Detener'] : ['video', 'Grabar'];
  return <CameraButton icon={icon} family="Feather" label={label} onPress={onPress} />;
}

interface ToolBarProps {
  camera: RefObject<ControlCameraHandle | null>;
  isRecording: boolean;
  torchColor: string;
  onChangeDevice: () => void;
  onSwitchTorch: () => void;
}

/** The buttons at the bottom of the camera. The shutter comes in the middle, as `children`. */
function ToolBar({ camera, isRecording, children, ...props }: PropsWithChildren<ToolBarProps>) {
  const { Render } = useContext(defaultRendererContext);
  return (
    <Render.SafeAreaView style={styles.edge} edges={LOWER_EDGE}>
      <Render.View style={styles.bar}>
        <CameraButton icon="minus" label="Alejar" onPress={() => camera.current?.decrementZoom()} />
        <CameraButton icon="plus" label="Acercar" onPress={() => camera.current?.incrementZoom()} />
        {children}
        <CameraButton
          icon="refresh"
          label="Cambiar cámara"
          isFaded={isRecording}
          onPress={() => {
            if (!isRecording) props.onChangeDevice();
          }}
        />
        <CameraButton
          icon="flash"
          label="Luz"
          color={props.torchColor}
          onPress={props.onSwitchTorch}
        />
      </Render.View>
    </Render.SafeAreaView>
  );
}

/** Covers the page while a flow waits for a photo, a video or a code. */
export function CameraFullScreenRenderer() {
  const { Render } = useContext(defaultRendererContext);
  const callbacks = useFullScreenCallbacks();
  const { onBarCodeRead, onQRCodeRead } = callbacks;
  const onCodeReaded = useMemo(
    () => cameraRenderGetOnQrCallback({ onBarCodeRead, onQRCodeRead }),
    [onBarCodeRead, onQRCodeRead],
  );
  const mode = fullScreenCameraModeOf(callbacks);
  const [zoom, setZoom] = useState(0);
  const [device, setDevice] = useState<CameraPosition>('back');
  const [isTorchOn, setIsTorchOn] = useState(false);
  const { camera, isRecording, press } = useShutter(mode, callbacks);
  const close = useClose(setIsTorchOn, callbacks.onClose);
  const torchColor = isTorchOn ? LIT : 'white';
  const layer = useLayerFocus({ name: 'Cámara' });

  return (
    <View {...layer} style={[StyleSheet.absoluteFill, LAYER]}>
      <Render.StatusBar barStyle="light-content" backgroundColor="black" />
      <Render.View style={styles.room}>
        <Render.CameraView
          ref={camera}
          style={WHOLE}
          device={device}
          zoom={zoom}
          isTorchOn={isTorchOn}
          isActive
          notices={cameraNotices}
          onPermissionRejected={callbacks.onRejectedPermissions}
          onZoomChange={setZoom}
          onCodeReaded={onCodeReaded}
          onIsTorchOnChange={setIsTorchOn}
        />
        <Render.SafeAreaView style={styles.corner}>
          <Render.View style={styles.close}>
            <CameraButton
              icon="close"
              label="Cerrar"
              color={torchColor}
              onPress={() => void close()}
            />
          </Render.View>
        </Render.SafeAreaView>
        <ToolBar
          camera={camera}
          isRecording={isRecording}
          torchColor={torchColor}
          onChangeDevice={() => setDevice(device === 'back' ? 'front' : 'back')}
          onSwitchTorch={() => setIsTorchOn(!isTorchOn)}
        >
          <Shutter mode={mode} isRecording={isRecording} onPress={press} />
        </ToolBar>
      </Render.View>
    </View>
  );
}

const LAYER = { backgroundColor: 'black', zIndex: overlayZIndexes.fullScreenCamera };
const WHOLE = { width: '100%', height: '100%' };
const LOWER_EDGE = ['right', 'bottom', 'left'] as const;

const styles = {
  room: { flex: 1, position: 'relative' },
  corner: { position: 'absolute', top: 0, right: 0 },
  close: { margin: 40 },
  edge: { position: 'absolute', right: 0, bottom: 0, left: 0, backgroundColor: 'gray' },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-around',
    padding: 15,
  },
};
