import { latePiece } from '@/shell/latePieces';

const loadNetInfo = latePiece(() => import('@react-native-community/netinfo'));

/** "none", "wifi", "cellular", or another kind of connection. */
export const getConnectionKind = async (): Promise<string> => {
  const { fetch } = await loadNetInfo();
  const { type, isConnected } = await fetch();
  // browsers on a desk do not tell the kind, only whether the line is up
  return isConnected === false ? 'none' : type;
};
