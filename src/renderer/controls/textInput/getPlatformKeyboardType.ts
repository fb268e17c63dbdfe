import type { KeyboardTypeOptions } from 'react-native';

const everywhere = [
  'default',
  'email-address',
  'numeric',
  'phone-pad',
  'number-pad',
  'decimal-pad',
];
const onAndroid = new Set([...everywhere, 'visible-password']);
const elsewhere = new Set([
  ...everywhere,
  ...['ascii-capable', 'numbers-and-punctuation', 'url', 'name-phone-pad', 'twitter', 'web-search'],
]);

/** Falls back to the default keyboard, because phones fail on types that they do not know. */
export function getPlatformKeyboardType(type: unknown, platformOS?: string) {
  const known = platformOS === 'android' ? onAndroid : elsewhere;
  return (known.has(type as string) ? type : 'default') as KeyboardTypeOptions;
}
