import { CameraView, type BarcodeType, type VideoQuality } from 'expo-camera';
import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { delay } from '@/shell/async';

import { scannedTypes, type Code, type DeviceCameraProps } from './types';

/** Expo's names for `scannedTypes`, in the same order. */
const toolkitTypes: BarcodeType[] = [
  'code128',
  'code39',
  'code93',
  'codabar',
  'ean13',
  'ean8',
  'itf14',
  'upc_e',
  'qr',
  'pdf417',
  'aztec',
  'datamatrix',
];
/** UPC-A, the 12-digit code of American products, is an EAN-13 code without its leading 0. */
const AMERICAN: BarcodeType = 'upc_a';
const scanner = { barcodeTypes: [...toolkitTypes, AMERICAN] };
const codeOf = (type: string, value: string): Code => ({
  type: type === AMERICAN ? 'ean-13' : scannedTypes[toolkitTypes.indexOf(type as BarcodeType)],
  value,
});

const heights: [number, VideoQuality][] = [
  [480, '480p'],
  [720, '720p'],
  [1080, '1080p'],
];
const qualityFor = (size: DeviceCameraProps['videoSize']): VideoQuality =>
  heights.find(([height]) => size && Math.min(size.width, size.height) <= height)?.[1] ?? '2160p';

/** Milliseconds that cameras need to switch from photo to video mode. */
const MODE_TIME = 300;

export function DeviceCamera({ ref, isActive, onCodes, onError, ...props }: DeviceCameraProps) {
  const { device, zoom, isTorchOn, isPaused } = props;
  const camera = useRef<CameraView>(null);
  const [isRecording, setIsRecording] = useState(false);

  useImperativeHandle(ref, () => {
    const ready = () => {
      if (!camera.current) throw new Error('Camera not ready');
      return camera.current;
    };
    return {
      takePhoto: async () => (await ready().takePictureAsync()).uri,
      async record() {
        setIsRecording(true);
        try {
          await delay(MODE_TIME);
          const video = await ready().recordAsync();
          if (!video) throw new Error('The recording has no file');
          return video.uri;
        } finally {
          setIsRecording(false);
        }
      },
      stopRecording: () => camera.current?.stopRecording(),
    };
  }, []);

  // Stops recording once `isActive` is false. The camera stays mounted until the file is written.
  useEffect(() => {
    if (!isActive && isRecording) camera.current?.stopRecording();
  }, [isActive, isRecording]);

  if (!isActive && !isRecording) return null;
  return (
    <CameraView
      ref={camera}
      style={StyleSheet.absoluteFill}
      facing={props.position}
      mode={isRecording ? 'video' : 'picture'}
      mute={!props.hasSound}
      videoQuality={qualityFor(props.videoSize)}
      flash={isTorchOn ? 'on' : 'off'}
      enableTorch={isTorchOn}
      zoom={(zoom - device.minZoom) / (device.maxZoom - device.minZoom)}
      active={!isPaused}
      barcodeScannerSettings={onCodes && scanner}
      onBarcodeScanned={
        onCodes && !isPaused ? ({ type, data }) => onCodes([codeOf(type, data)]) : undefined
      }
      onMountError={onError}
    />
  );
}
