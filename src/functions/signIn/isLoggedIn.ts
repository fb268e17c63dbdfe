import type { CallableArgs } from '@/processor/types';

export function isLoggedIn({ callbacks, executeProcesses, functionId, processor }: CallableArgs) {
  const user = processor.root.firebase.auth().currentUser;
  if (user) void executeProcesses(functionId, callbacks.isLoggedIn, user);
  else void executeProcesses(functionId, callbacks.isNotLoggedIn);
}
