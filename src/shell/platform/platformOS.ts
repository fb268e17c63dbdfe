import { Platform } from 'react-native';

import { buildSettings } from '@/shell/buildSettings';

/** "android", "ios" or "web". The build settings can make a browser pass for a phone. */
export const platformOS: string = buildSettings.platformOS || Platform.OS;
