import type { Ref } from 'react';

import type { CODE_TYPES } from './codeTypes';

export type CameraPosition = 'back' | 'front';
export type PermissionStatus = 'granted' | 'denied' | 'not-determined';

/** What a camera says in the place of its picture. */
export type CameraNotices = Record<
  Exclude<PermissionStatus, 'granted'> | 'missing' | 'lost' | 'failed',
  string
>;

export interface CodeReadEvent {
  data: string;
  type: CODE_TYPES;
}

/** What a page can have a camera do. */
export interface ControlCameraHandle {
  decrementZoom(): void;
  incrementZoom(): void;
  requestMicrophonePermission(): Promise<void>;
  /** The video's path, once the recording has ended. */
  startRecordingVideo(): Promise<string>;
  stopRecordingVideo(): void;
  takePhoto(): Promise<string>;
}

/** The kinds of codes that cameras read. */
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

/** The device's own camera picture. */
export interface DeviceCameraProps {
  ref?: Ref<DeviceCameraHandle>;
  position: CameraPosition;
  device: CameraDevice;
  /** Without it the camera is free for others. */
  isActive: boolean;
  /** The picture stands still while a code is looked at. */
  isPaused: boolean;
  /** Photos are taken with the flash then. */
  isTorchOn: boolean;
  /** Between the device's least and greatest. */
  zoom: number;
  hasSound: boolean;
  videoSize?: { width: number; height: number };
  /** Given, the camera reads codes and takes neither photos nor videos. */
  onCodes?: (codes: Code[]) => void;
  onError: (error: unknown) => void;
}

export interface DeviceCameraHandle {
  takePhoto(): Promise<string>;
  record(): Promise<string>;
  stopRecording(): void;
}
