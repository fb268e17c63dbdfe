import type { FunctionRecord } from '@/definition/types';
import type { RootProcessor } from '@/processor/types';
import { failureText } from '@/shell/textForms';

/** Logs only the message: request errors also contain credentials and personal data. */
export function reportFailedStep(
  { id, function: functionName, source }: FunctionRecord,
  error: unknown,
  { isInDevelopment, alert }: Pick<RootProcessor, 'isInDevelopment' | 'alert'>,
) {
  const text = failureText(error);
  const step = source ? `${id} at ${source}` : id;
  console.error(`${step} (${functionName}): ${text}`);
  if (isInDevelopment) alert(`${functionName} failed`, `${step}: ${text}`);
}
