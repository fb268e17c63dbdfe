import type { CallableArgs } from '@/processor/types';
import { textOf } from '@/shell/textForms';
import { jsonStringifyRecursive, valueIsRecord, valueIsString } from '@/shell/values';

const readText = (name: string, value: unknown = '') => {
  const text = valueIsRecord(value) ? jsonStringifyRecursive(value) : value;
  if (valueIsString(text)) return text;
  throw new Error(`${name} must be a string`);
};

const readMask = (mask: unknown = '') => {
  if (valueIsString(mask)) return mask;
  throw new Error('Mask must be a string');
};

/** Asks the shopper for a text. */
export function callableInputDialog(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses, processor } = args;
  const { root } = processor;
  // Called before each callback, because the callback may open the next dialog.
  const close = () => root.openInputDialog({ isOpened: false, title: '', description: '' });
  try {
    root.openInputDialog({
      isOpened: true,
      title: readText('Title', entryVars.title),
      description: readText('Description', entryVars.description),
      mask: readMask(entryVars.mask),
      onSubmit: (value: unknown) => {
        close();
        void executeProcesses(functionId, callbacks.onSubmit, textOf(value));
      },
      onClose: () => {
        close();
        void executeProcesses(undefined, callbacks.onCancel);
      },
      onEmpty: () => {
        close();
        void executeProcesses(undefined, callbacks.onEmpty);
      },
    });
  } catch (error) {
    root.alert('Error', (error as Error).message);
  }
}
