import { hideTechnicalError } from '@/functions/logic/faults';
import type { CallableArgs } from '@/processor/types';
import { textOf } from '@/shell/textForms';
import {
  jsonStringifyRecursive,
  valueIsRecord,
  valueIsString,
  valueIsUndefined,
} from '@/shell/values';

const messageOf = (value: unknown) => {
  if (valueIsUndefined(value)) return '';
  return valueIsRecord(value) ? jsonStringifyRecursive(value) : textOf(value);
};

/** Shows a message in a system alert, or in the app's own dialog if there is a picture. */
export function callableSendAlert({ entryVars, processor }: CallableArgs) {
  const { root } = processor;
  const title = hideTechnicalError(processor, messageOf(entryVars.title));
  const description = hideTechnicalError(processor, messageOf(entryVars.subtitle));
  const { imageSrc } = entryVars;
  if (!valueIsString(imageSrc)) {
    root.alert(title, description, [{ text: 'Ok' }]);
    return;
  }
  const onOk = () => root.openAlert({ isOpened: false, title: '', description: '' });
  root.openAlert({ isOpened: true, title, description, imageSrc, onOk });
}
