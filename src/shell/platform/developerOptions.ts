import JailMonkey from 'jail-monkey';
import { Platform } from 'react-native';

/** Resolves with 1 if Android's developer options are on, 0 if they are off, and -1 on iOS. */
export const corvaneCheckDeveloperMode = {
  async checkIfDeveloperModeIsEnabled(): Promise<number> {
    if (Platform.OS !== 'android') return -1;
    return (await JailMonkey.isDevelopmentSettingsMode()) ? 1 : 0;
  },
};
