import { NativeModules } from 'react-native';

import { platformOS } from '@/shell/platform/platformOS';

interface CorvaneOpenRemote {
  openApp: (...app: unknown[]) => unknown;
  requestPermission: () => Promise<unknown>;
}

const inert: CorvaneOpenRemote = {
  openApp: () => undefined,
  requestPermission: async () => undefined,
};

/**
 * Returns the native module that opens a shop in the previewer, an app in which developers try out
 * shops. Throws in the shops themselves, because they do not contain the module.
 */
export function corvaneOpenRemote(): CorvaneOpenRemote {
  const { CorvaneOpenRemote: native } = NativeModules as { CorvaneOpenRemote?: CorvaneOpenRemote };
  if (!native) throw new Error('CorvaneOpenRemote module is not available');
  return platformOS === 'ios' ? inert : native;
}
