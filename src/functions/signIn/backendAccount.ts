import { signInWithCustomToken } from 'firebase/auth';

import type { CallableArgs } from '@/processor/types';
import { getValueByPathFromUnknown } from '@/shell/values';

import { appIdsOf } from './appIds';

/** Returns a function that reads single fields of a response, whatever type the response has. */
export const answerReader = (answer: unknown) => (name: string) =>
  getValueByPathFromUnknown(answer, [name]);

/**
 * Signs in to a preview build. If the backend refuses, returns a function that reads the fields of
 * its response.
 */
export async function signInByBackend(args: CallableArgs, email: string, password: string) {
  const { root } = args.processor;
  const read = answerReader(await root.cloud.rendererLogIn({ ...appIdsOf(args), email, password }));
  const token = read('customToken');
  if (read('success') !== true || !token) return read;
  await signInWithCustomToken(root.firebase.auth(), String(token));
  return undefined;
}
