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

/** Returns the native module that opens apps under development. Only the previewer contains it. */
export function corvaneOpenRemote(): CorvaneOpenRemote {
  const { CorvaneOpenRemote: native } = NativeModules as { CorvaneOpenRemote?: CorvaneOpenRemote };
  if (!native) throw new Error('CorvaneOpenRemote module is not available');
  return platformOS === 'ios' ? inert : native;
}
