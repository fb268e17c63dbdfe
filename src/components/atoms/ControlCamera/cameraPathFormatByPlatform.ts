import { Platform } from 'react-native';

/** Android's camera leaves the scheme out, without which pictures do not show. */
export const cameraPathFormatByPlatform = (path: string) =>
  Platform.OS === 'android' && !path.startsWith('file://') ? `file://${path}` : path;
