/** "none", "wifi", "cellular", or another kind of connection. */
export const getConnectionKind = async (): Promise<string> => {
  const { fetch } = await import('@react-native-community/netinfo');
  return (await fetch()).type;
};
