import type { Ref } from 'react';

import type { CODE_TYPES } from './codeTypes';

export type CameraPosition = 'back' | 'front';
export type PermissionStatus = 'granted' | 'denied' | 'not-determined';

/** Messages to show instead of the camera picture, by reason. */
export type CameraNotices = Record<
  Exclude<PermissionStatus, 'granted'> | 'missing' | 'lost' | 'failed',
  string
>;

/** Why there is no picture: the shopper refused the permission, or the device has no camera. */
export type CameraRejection = 'denied' | 'missing';

export interface CodeReadEvent {
  data: string;
  type: CODE_TYPES;
}

/** The camera's actions that pages can call. */
export interface ControlCameraHandle {
  decrementZoom(): void;
  incrementZoom(): void;
  requestMicrophonePermission(): Promise<void>;
  /** Resolves with the video's path once the recording has ended. */
  startRecordingVideo(): Promise<string>;
  stopRecordingVideo(): void;
  takePhoto(): Promise<string>;
}

export const scannedTypes = [
  'code-128',
  'code-39',
  'code-93',
  'codabar',
  'ean-13',
  'ean-8',
  'itf',
  'upc-e',
  'qr',
  'pdf-417',
  'aztec',
  'data-matrix',
] as const;

export interface Code {
  type?: (typeof scannedTypes)[number];
  value?: string;
}

export interface CameraDevice {
  id: string;
  minZoom: number;
  maxZoom: number;
}

/** Props of the platform's own camera view. */
export interface DeviceCameraProps {
  ref?: Ref<DeviceCameraHandle>;
  position: CameraPosition;
  device: CameraDevice;
  /** If false, the camera is released for other pages and apps. */
  isActive: boolean;
  /** Freezes the picture while a scanned code is processed. */
  isPaused: boolean;
  /** Also turns on the flash for photos. */
  isTorchOn: boolean;
  /** Between the device's `minZoom` and `maxZoom`. */
  zoom: number;
  hasSound: boolean;
  videoSize?: { width: number; height: number };
  /** If set, the camera scans codes and takes neither photos nor videos. */
  onCodes?: (codes: Code[]) => void;
  onError: (error: unknown) => void;
}

export interface DeviceCameraHandle {
  takePhoto(): Promise<string>;
  record(): Promise<string>;
  stopRecording(): void;
}
