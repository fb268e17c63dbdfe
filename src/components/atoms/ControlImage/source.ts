import { Platform } from 'react-native';

import { valueIsNumber, valueIsRecord, valueIsString } from '@/shell/values';

export interface Picture {
  source: number | { uri: string };
  /** Comes from the network: fetched once, then kept. */
  isRemote: boolean;
}

/** In the browser, packed pictures have addresses that begin with "/" too. */
const isDevicePath = (uri: string) => uri.startsWith('/') && Platform.OS !== 'web';

/** Nothing for a source that names no picture: the toolkit fails on the picture number 0. */
export function settleSource(source: unknown): Picture | undefined {
  if (valueIsNumber(source)) return source ? { source, isRemote: false } : undefined;
  if (!valueIsRecord(source) || !valueIsString(source.uri) || !source.uri) return undefined;
  const { uri } = source;
  return isDevicePath(uri)
    ? { source: { uri: `file://${uri}` }, isRemote: false }
    : { source: { ...source, uri }, isRemote: true };
}
