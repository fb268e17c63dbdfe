import { getIntegerFromUnknown } from '@/functions/logic/numbers';
import { textOf } from '@/functions/logic/textForms';
import type { CallableArgs } from '@/processor/types';
import { vibrate } from '@/shell/platform/vibration';

export function vibration({ entryVars: { vibrationTime }, processor }: CallableArgs) {
  try {
    vibrate(getIntegerFromUnknown(vibrationTime));
  } catch {
    processor.root.alert('Invalid vibration time', textOf(vibrationTime));
  }
}
