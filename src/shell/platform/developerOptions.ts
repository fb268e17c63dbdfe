import JailMonkey from 'jail-monkey';
import { Platform } from 'react-native';

/** 1 when the system's developer options are on, 0 when off, -1 when nothing can tell. */
export const corvaneCheckDeveloperMode = {
  async checkIfDeveloperModeIsEnabled(): Promise<number> {
    if (Platform.OS !== 'android') return -1;
    return (await JailMonkey.isDevelopmentSettingsMode()) ? 1 : 0;
  },
};
