import type { Persistence } from 'firebase/auth';

declare module 'firebase/auth' {
  /** Only the build for phones has it, and the package's types leave it out. */
  export function getReactNativePersistence(storage: object): Persistence;
}
