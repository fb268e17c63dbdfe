import { lazyModule } from '@/shell/lazyModules';

const loadNetInfo = lazyModule(() => import('@react-native-community/netinfo'));

/** "none", "wifi", "cellular", or another kind of connection. */
export const getConnectionKind = async (): Promise<string> => {
  const { fetch } = await loadNetInfo();
  const { type, isConnected } = await fetch();
  // desktop browsers do not report the kind of connection, only whether there is one
  return isConnected === false ? 'none' : type;
};
