import type { Persistence } from 'firebase/auth';

declare module 'firebase/auth' {
  /** Only exists in the package's build for React Native, and is missing in its types. */
  export function getReactNativePersistence(storage: object): Persistence;
}
