import { alertError } from '@/functions/logic/faults';
import type { CallableArgs } from '@/processor/types';
import { textOrJson } from '@/shell/textForms';
import { valueIsString, valueIsUndefined, valueIsUndefinedOr } from '@/shell/values';

const messageOf = (value: unknown) => (valueIsUndefined(value) ? undefined : textOrJson(value));

const isButtonText = valueIsUndefinedOr(valueIsString);

/** Asks a question that the shopper accepts or cancels. */
export function callableConfirmationAlert(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, processor } = args;
  const { root } = processor;
  const { acceptText, cancelText } = entryVars;
  if (!isButtonText(acceptText))
    return alertError(processor, 'Error', 'The acceptText should be an string');
  if (!isButtonText(cancelText))
    return alertError(processor, 'Error', 'The cancelText should be an string');

  const answerWith = (list: string) => () => {
    const texts = { title: '', description: '', onOkText: '', onCancelText: '' };
    root.openConfirmAlert({ isOpened: false, ...texts });
    void executeProcesses(undefined, callbacks[list]);
  };
  return root.openConfirmAlert({
    isOpened: true,
    title: messageOf(entryVars.title),
    description: messageOf(entryVars.subtitle),
    onOkText: acceptText || 'Accept',
    onCancelText: cancelText || 'Cancel',
    onOk: answerWith('onAccept'),
    onCancel: answerWith('onCancel'),
  });
}
