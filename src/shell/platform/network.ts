import { fetch } from '@react-native-community/netinfo';

/** "none", "wifi", "cellular", or another kind of connection. */
export const getConnectionKind = async (): Promise<string> => (await fetch()).type;
