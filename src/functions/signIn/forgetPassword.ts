import { sendPasswordResetEmail } from 'firebase/auth';

import type { CallableArgs } from '@/processor/types';
import { failureText, textOf } from '@/shell/textForms';
import {
  getValueByPathFromUnknown,
  jsonStringifyRecursive,
  valueIsRecord,
  valueIsString,
} from '@/shell/values';

import { appIdsOf } from './appIds';
import { answerReader } from './backendAccount';

/** Describes an error in full detail, for debugging. */
function diagnosticText(failure: unknown, indentation: number) {
  const lines = [
    'raw',
    failureText(failure),
    'strignified',
    jsonStringifyRecursive(failure),
    'keys',
    valueIsRecord(failure) ? Object.keys(failure).join(',') : '',
    '',
  ];
  return lines.map((line) => `\n${' '.repeat(indentation)}${line}`).join('');
}

async function askBackend(args: CallableArgs, email: string) {
  const answer = await args.processor.root.cloud.renderForgetPassword({
    ...appIdsOf(args),
    email,
  });
  if (!valueIsRecord(answer)) return 'Data is invalid';
  const read = answerReader(answer);
  if (read('success') === true) return undefined;
  throw new Error(`Something went wrong: "${textOf(read('message'))}"`);
}

/** Sends an e-mail with a link for choosing a new password. */
export async function callableForgetPassword(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, functionId, processor } = args;
  const { email } = entryVars;
  const report = (list: string, output?: unknown) =>
    void executeProcesses(functionId, callbacks[list], output);

  if (!valueIsString(email)) return report('errorProcess', 'Email is invalid');
  if (processor.root.isInDevelopment) {
    askBackend(args, email).then(
      (refusal) => (refusal ? report('errorProcess', refusal) : report('successProcess')),
      (error) => report('errorProcess', diagnosticText(error, 8)),
    );
    return;
  }
  try {
    await sendPasswordResetEmail(processor.root.firebase.auth(), email);
  } catch (error) {
    if (getValueByPathFromUnknown(error, ['code']) === 'auth/user-not-found') {
      return report('noEmailFound', `User with email ${email} not found`);
    }
    const message = getValueByPathFromUnknown(error, ['message']);
    return report('errorProcess', valueIsString(message) ? message : diagnosticText(error, 24));
  }
  report('successProcess');
}
