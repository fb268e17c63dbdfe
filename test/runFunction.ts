import type { Callable, CallableArgs } from '@/processor/types';

/** Calls a built-in function. Returns its result and the callbacks it ran, with their outputs. */
export async function runFunction(
  callable: Callable,
  entryVars: Record<string, unknown> = {},
  args: Partial<Record<keyof CallableArgs, unknown>> = {},
) {
  const ran: unknown[][] = [];
  // Represents each callback by its name.
  const callbacks = new Proxy({}, { get: (_, name) => name });
  const executeProcesses = async (_id: unknown, ...listAndOutput: unknown[]) => {
    ran.push(listAndOutput);
  };
  const all = { functionId: 'func_test', entryVars, callbacks, executeProcesses, ...args };
  return { returned: await callable(all as unknown as CallableArgs), ran };
}
