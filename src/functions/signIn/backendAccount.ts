import { signInWithCustomToken } from 'firebase/auth';

import type { CallableArgs } from '@/processor/types';
import { getValueByPathFromUnknown } from '@/shell/values';

import { appIdsOf } from './appIds';

/** Returns a function that reads fields of a backend response, whatever type it has. */
export const answerReader = (answer: unknown) => (name: string) =>
  getValueByPathFromUnknown(answer, [name]);

/** Signs in through the previewer's backend. Returns a reader for the response if that fails. */
export async function signInByBackend(args: CallableArgs, email: string, password: string) {
  const { root } = args.processor;
  const read = answerReader(await root.cloud.rendererLogIn({ ...appIdsOf(args), email, password }));
  const token = read('customToken');
  if (read('success') !== true || !token) return read;
  await signInWithCustomToken(root.firebase.auth(), String(token));
  return undefined;
}
