import type { CallableArgs } from '@/processor/types';
import { failureMessage } from '@/shell/textForms';
import { getNumberFromUnknown, valueIsString } from '@/shell/values';

interface Services {
  resizeImage: (request: { path: string; width: number; height: number }) => Promise<unknown>;
}

const USUAL_SIZE = 256;
const LARGEST_SIZE = 5_000;

const sizeOf = (value: unknown) => getNumberFromUnknown(value || USUAL_SIZE);

function checkSize(size: number, name: string) {
  if (size > LARGEST_SIZE) throw new Error(`${name} must be less than ${LARGEST_SIZE} px`);
}

/** Makes a PNG copy of a picture at the given size. */
export const buildCallableResizeImage =
  ({ resizeImage }: Services) =>
  async ({ functionId, entryVars, callbacks, executeProcesses }: CallableArgs) => {
    const { path } = entryVars;
    try {
      if (!valueIsString(path)) throw new Error('Image path required');
      const [width, height] = [sizeOf(entryVars.width), sizeOf(entryVars.height)];
      checkSize(width, 'Width');
      checkSize(height, 'Height');
      const resized = await resizeImage({ path, width, height });
      void executeProcesses(functionId, callbacks.onResizer, resized);
    } catch (error) {
      void executeProcesses(functionId, callbacks.onError, failureMessage(error));
    }
  };
