import type { CallableArgs } from '@/processor/types';
import { readNextMessage } from '@/shell/platform/sms';

/** Reports the next text message, so that the shopper need not type the code in it. */
export function readSMSAndroid({ functionId, callbacks, executeProcesses }: CallableArgs) {
  readNextMessage((text) => void executeProcesses(functionId, callbacks.incomingMessage, text));
}
