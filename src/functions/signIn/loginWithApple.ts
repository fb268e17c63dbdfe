import type { CallableArgs } from '@/processor/types';
import { signInToFirebaseWithApple } from '@/shell/auth/signInToFirebaseWithApple';

import { completeSignIn } from './completeSignIn';

export async function loginWithApple(args: CallableArgs) {
  const { callbacks, executeProcesses, functionId } = args;
  try {
    await signInToFirebaseWithApple();
    await completeSignIn(args);
  } catch (error) {
    void executeProcesses(functionId, callbacks.onError, error);
    return;
  }
  void executeProcesses(undefined, callbacks.onSuccess);
}
