import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { resizePicture, type ResizeOptions } from '@/shell/platform/images';
import { getNumberFromUnknownOrDefault, valueIsString } from '@/shell/values';

import { imageFailure } from './imageFailure';

const isFormat = (value: unknown): value is ResizeOptions['format'] =>
  value === 'PNG' || value === 'JPEG' || value === 'WEBP';

function readNumber(value: unknown, name: string) {
  const number = getNumberFromUnknownOrDefault(value);
  if (number === undefined) throw new Error(`Invalid ${name}, should be an number`);
  return number;
}

function readOptions(entryVars: CallableArgs['entryVars']): ResizeOptions {
  const { [KEYS.URI]: uri, [KEYS.FORMAT]: format } = entryVars;
  if (!valueIsString(uri)) throw new Error('Invalid uri, should be an string');
  const width = readNumber(entryVars[KEYS.WIDTH], 'width');
  const height = readNumber(entryVars[KEYS.HEIGHT], 'height');
  if (!isFormat(format)) throw new Error('Invalid format, should be PNG, JPEG or WEBP');
  const quality = readNumber(entryVars[KEYS.QUALITY], 'quality');
  if (quality < 0 || quality > 100) {
    throw new Error('Invalid quality, should be between 0 and 100');
  }
  const rotation = readNumber(entryVars[KEYS.ROTATION], 'rotation');
  return { uri, width, height, format, quality, rotation, mode: 'contain', keepsMetadata: true };
}

/** Makes a resized copy of a picture. The next step does not wait for it. */
export async function imageResizerCallable(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses } = args;
  const fail = (error: unknown) =>
    void executeProcesses(functionId, callbacks[KEYS.CATCH], imageFailure(error));
  try {
    const options = readOptions(entryVars);
    resizePicture(options).then(
      (picture) => void executeProcesses(functionId, callbacks[KEYS.THEN], picture),
      fail,
    );
  } catch (error) {
    fail(error);
  }
}
