import { Platform } from 'react-native';

import { valueIsNumber, valueIsRecord, valueIsString } from '@/shell/values';

export interface Picture {
  source: number | { uri: string };
  /** Comes from the network and is therefore cached. */
  isRemote: boolean;
}

/** Whether the address is a file on the phone. In browsers, such a path is a bundled picture. */
const isDevicePath = (uri: string) => uri.startsWith('/') && Platform.OS !== 'web';

/** Returns undefined if there is no picture: React Native would fail on the asset number 0. */
export function resolveSource(source: unknown): Picture | undefined {
  if (valueIsNumber(source)) return source ? { source, isRemote: false } : undefined;
  if (!valueIsRecord(source) || !valueIsString(source.uri) || !source.uri) return undefined;
  const { uri } = source;
  return isDevicePath(uri)
    ? { source: { uri: `file://${uri}` }, isRemote: false }
    : { source: { ...source, uri }, isRemote: true };
}
