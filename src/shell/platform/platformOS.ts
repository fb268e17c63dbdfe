import { Platform } from 'react-native';

import { buildSettings } from '@/shell/buildSettings';

/** "android", "ios" or "web"; a build's settings can have a browser pass for a phone. */
export const platformOS: string = buildSettings.platformOS || Platform.OS;
