import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { getPictureSize } from '@/shell/platform/images';
import { valueIsString } from '@/shell/values';

import { imageFailure } from './imageFailure';

/** Retries plain paths with "file://" in front, which Android requires. */
async function measure(uri: string) {
  try {
    return await getPictureSize(uri);
  } catch (error) {
    const message = imageFailure(error);
    const lacksScheme = valueIsString(message) && message.includes('Unsupported uri scheme!');
    if (lacksScheme && uri.startsWith('/')) return getPictureSize(`file://${uri}`);
    throw error;
  }
}

/** Reports the width and height of the picture at a URL. */
export async function imageGetSizeByUriCallable(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses } = args;
  const uri = entryVars[KEYS.URI];
  try {
    if (!valueIsString(uri)) throw new Error('Invalid uri, should be an string');
    void executeProcesses(functionId, callbacks[KEYS.THEN], await measure(uri));
  } catch (error) {
    void executeProcesses(functionId, callbacks[KEYS.CATCH], imageFailure(error));
  }
}
