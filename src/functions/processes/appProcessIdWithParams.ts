import type { EntryVar } from '@/definition/types';
import {
  buildValueIsShape,
  valueIsObjectOfAssertion,
  valueIsRuntimeEntryVar,
  valueIsString,
  valueIsUndefinedOr,
} from '@/shell/values';

/** A process in another app of the project, with its inputs. */
export interface TargetProcess {
  appId: string;
  appProcessId: string;
  appProcessParams?: Record<string, EntryVar>;
}

const hasShape = buildValueIsShape('AppProcessIdWithParams', {
  appId: valueIsString,
  appProcessId: valueIsString,
  appProcessParams: valueIsUndefinedOr(valueIsObjectOfAssertion(valueIsRuntimeEntryVar)),
});

export const AppProcessIdWithParams = (value: unknown): value is TargetProcess => hasShape(value);
