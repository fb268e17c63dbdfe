import { latePiece } from '@/shell/latePieces';

const loadNetInfo = latePiece(() => import('@react-native-community/netinfo'));

/** "none", "wifi", "cellular", or another kind of connection. */
export const getConnectionKind = async (): Promise<string> => {
  const { fetch } = await loadNetInfo();
  return (await fetch()).type;
};
