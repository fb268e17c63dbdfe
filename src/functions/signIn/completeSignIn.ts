import type { CallableArgs } from '@/processor/types';
import { clientAppOnAuthenticated } from '@/renderer/boot/clientAppOnAuthenticated';

import { appIdsOf } from './appIds';

/** What sign-in kinds get once, when the catalogue is built. */
export interface SignInDependencies {
  /** Keeps the app's session for the previewer. */
  onUserLoggedInDevelopment?: (app: { appId: string }) => Promise<unknown>;
}

interface Completion extends SignInDependencies {
  optionalUserValues?: { name?: string; phone?: string };
}

/** Records the member who has just signed in and loads the data that the next records read. */
export async function completeSignIn(
  args: CallableArgs,
  { optionalUserValues, onUserLoggedInDevelopment }: Completion = {},
) {
  const { processor } = args;
  const ids = appIdsOf(args);
  await clientAppOnAuthenticated({ ...ids, processor, optionalUserValues });
  if (processor.root.isInDevelopment) await onUserLoggedInDevelopment?.({ appId: ids.appId });
}

interface SignInElsewhere {
  signIn: (app: { appId: string }) => Promise<unknown>;
  /** The list that a failure runs, and what it reads. */
  refusalOf: (error: unknown) => readonly [list: string, text: string];
  dependencies: SignInDependencies;
}

/** Signs in with the account of another service. */
export const buildSignInElsewhere =
  ({ signIn, refusalOf, dependencies }: SignInElsewhere) =>
  async (args: CallableArgs) => {
    const { callbacks, executeProcesses, functionId } = args;
    try {
      await signIn({ appId: appIdsOf(args).appId });
      await completeSignIn(args, dependencies);
    } catch (error) {
      const [list, text] = refusalOf(error);
      void executeProcesses(functionId, callbacks[list], text);
      return;
    }
    void executeProcesses(undefined, callbacks.successProcess);
  };
