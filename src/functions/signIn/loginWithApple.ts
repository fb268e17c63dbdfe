import type { CallableArgs } from '@/processor/types';

import { completeSignIn } from './completeSignIn';
import { signInToFirebaseWithApple } from './signInToFirebaseWithApple';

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
