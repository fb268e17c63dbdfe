import type { CallableArgs } from '@/processor/types';
import { vibrate } from '@/shell/platform/vibration';
import { textOf } from '@/shell/textForms';
import { getIntegerFromUnknown } from '@/shell/values';

export function vibration({ entryVars: { vibrationTime }, processor }: CallableArgs) {
  try {
    vibrate(getIntegerFromUnknown(vibrationTime));
  } catch {
    processor.root.alert('Invalid vibration time', textOf(vibrationTime));
  }
}
