import { updatePassword } from 'firebase/auth';

import type { CallableArgs } from '@/processor/types';
import { failureMessage } from '@/shell/textForms';
import { valueIsRecord, valueIsString } from '@/shell/values';

import { appIdsOf } from './appIds';
import { answerReader } from './backendAccount';

export async function callableChangeMyPassword(args: CallableArgs) {
  const { entryVars, callbacks, executeProcesses, functionId, processor } = args;
  const { newPassword } = entryVars;
  const refuse = (output: unknown) =>
    void executeProcesses(functionId, callbacks.errorProcess, output);
  const succeed = () => void executeProcesses(undefined, callbacks.successProcess);

  const { cloud, firebase, isInDevelopment } = processor.root;
  const user = firebase.auth().currentUser;
  if (!user) return refuse('No user is logged in');
  if (!valueIsString(newPassword)) return refuse('No new password was supplied');
  if (!isInDevelopment) {
    await updatePassword(user, newPassword); // if this fails, the step fails and no callback runs
    return succeed();
  }
  cloud.rendererChangeMyPassword({ ...appIdsOf(args), newPassword }).then(
    (answer) => {
      const read = answerReader(answer);
      if (read('success') === true) succeed();
      else refuse(read('message'));
    },
    (error) => refuse(valueIsRecord(error) ? failureMessage(error) : 'Unknown error'),
  );
}
