import type { CallableArgs } from '@/processor/types';
import { clientAppOnAuthenticated } from '@/renderer/boot/clientAppOnAuthenticated';

import { appIdsOf } from './appIds';

/** Services that the sign-in functions get when they are registered. */
export interface SignInDependencies {
  /** Stores the session. Only set in preview builds. */
  onUserLoggedInDevelopment?: (app: { appId: string }) => Promise<unknown>;
}

interface Completion extends SignInDependencies {
  optionalUserValues?: { name?: string; phone?: string };
}

/** Saves the member who has just signed in and loads her data, which the next steps read. */
export async function completeSignIn(
  args: CallableArgs,
  { optionalUserValues, onUserLoggedInDevelopment }: Completion = {},
) {
  const { processor } = args;
  const ids = appIdsOf(args);
  await clientAppOnAuthenticated({ ...ids, processor, optionalUserValues });
  if (processor.root.isInDevelopment) await onUserLoggedInDevelopment?.({ appId: ids.appId });
}

interface ProviderSignIn {
  signIn: (app: { appId: string }) => Promise<unknown>;
  /** Returns the name of the callback to run after an error, and the text to pass to it. */
  refusalOf: (error: unknown) => readonly [list: string, text: string];
  dependencies: SignInDependencies;
}

/** Builds a function that signs members in with their account at a provider such as Google. */
export const buildProviderSignIn =
  ({ signIn, refusalOf, dependencies }: ProviderSignIn) =>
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
