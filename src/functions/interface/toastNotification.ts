import { hideTechnicalError } from '@/functions/logic/faults';
import type { CallableArgs } from '@/processor/types';
import { showToast } from '@/shell/platform/toast';
import { textOrJson } from '@/shell/textForms';
import { valueIsUndefined } from '@/shell/values';

/** Shows a short message that goes away by itself. */
export function toastNotification({ entryVars, processor }: CallableArgs) {
  const { message, duration, gravity } = entryVars;
  if (valueIsUndefined(message)) return;
  showToast({
    message: hideTechnicalError(processor, textOrJson(message)),
    duration: duration === 'long' ? 'long' : 'short',
    gravity: gravity === 'top' || gravity === 'center' ? gravity : 'bottom',
  });
}
