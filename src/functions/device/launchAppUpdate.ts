import type { CallableArgs } from '@/processor/types';
import { appStore } from '@/shell/platform/store';
import { failureMessage } from '@/shell/textForms';

const IOS_DIALOG = {
  title: 'Update available',
  message:
    'There is a new version of the app available on the App Store, do you want to update it?',
  buttonUpgradeText: 'Update',
  buttonCancelText: 'Cancel',
};

export async function launchAppUpdate(args: CallableArgs) {
  const { functionId, callbacks, executeProcesses, processor } = args;
  let isNeeded: boolean;
  try {
    isNeeded = await appStore.isUpdateNeeded(processor.root.isInDevelopment);
    const dialog = processor.root.platformOS === 'ios' ? IOS_DIALOG : undefined;
    if (isNeeded) await appStore.startUpdate(dialog);
  } catch (error) {
    void executeProcesses(functionId, callbacks.onError, failureMessage(error));
    return;
  }
  const { onUpdateAvailable, onNoUpdateAvailable } = callbacks;
  void executeProcesses(functionId, isNeeded ? onUpdateAvailable : onNoUpdateAvailable);
}
