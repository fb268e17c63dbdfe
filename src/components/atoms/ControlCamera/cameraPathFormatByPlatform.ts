import { Platform } from 'react-native';

/** Adds the "file://" that Android's camera leaves out: without it, pictures are not displayed. */
export const cameraPathFormatByPlatform = (path: string) =>
  Platform.OS === 'android' && !path.startsWith('file://') ? `file://${path}` : path;
