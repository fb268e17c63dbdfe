import { useContext, useMemo } from 'react';

import type { Camera } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import { useControlEvents } from '@/renderer/events/useControlEvents';
import { useOnLoad } from '@/renderer/events/useOnLoad';
import { useControlPageIsFocused } from '@/renderer/page/focus';
import { computeComplexUnit } from '@/renderer/style/units';
import { appStateSelectFullScreenCameraIsOpened } from '@/shell/appState/selectors';
import { getNumberFromUnknownOrDefault } from '@/shell/values';

import { cameraNotices } from './cameraNotices';
import { cameraRenderGetOnQrCallback } from './cameraRenderGetOnQrCallback';
import { useCameraRequests } from './useCameraRequests';

export function CameraViewRenderer({ cameraControl }: { cameraControl: Camera }) {
  const { Render } = useContext(defaultRendererContext);
  const callbacks = useControlEvents(cameraControl);
  useOnLoad(cameraControl, callbacks);
  const camera = useCameraRequests(cameraControl, callbacks);
  const isFocused = useControlPageIsFocused();
  const isCovered = useAppStateSelector(appStateSelectFullScreenCameraIsOpened);
  const onCodeReaded = useMemo(() => cameraRenderGetOnQrCallback(callbacks), [callbacks]);
  const { type, style, videoResolutionWidth, videoResolutionHeight } = cameraControl;
  return (
    <Render.CameraView
      ref={camera}
      device={type === 'front' ? 'front' : 'back'}
      style={{
        width: computeComplexUnit(style?.width) ?? '0%',
        height: computeComplexUnit(style?.height) ?? '0%',
      }}
      isActive={isFocused && !isCovered}
      isTorchOn={false}
      notices={cameraNotices}
      zoom={0}
      videoResolutionWidth={getNumberFromUnknownOrDefault(videoResolutionWidth)}
      videoResolutionHeight={getNumberFromUnknownOrDefault(videoResolutionHeight)}
      onCodeReaded={onCodeReaded}
      onPermissionRejected={callbacks.onPermissionRejected}
    />
  );
}
