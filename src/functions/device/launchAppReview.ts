import type { CallableArgs, RootProcessor } from '@/processor/types';
import { httpClient } from '@/shell/httpClient';
import { deviceInfo } from '@/shell/platform/deviceInfo';
import { appStore } from '@/shell/platform/store';
import { failureMessage } from '@/shell/textForms';

const PLAY_STORE_PAGE = 'https://play.google.com/store/apps/details';

const isOnPlayStore = () =>
  httpClient.get(PLAY_STORE_PAGE, { params: { id: deviceInfo.getBundleId() } }).then(
    () => true,
    () => false,
  );

/** Preview builds show this dialog, because the app store's review dialog never opens in them. */
function showSampleDialog(root: RootProcessor) {
  const close = () =>
    root.openConfirmAlert({
      isOpened: false,
      title: '',
      description: '',
      onOkText: '',
      onCancelText: '',
    });
  root.openConfirmAlert({
    isOpened: true,
    title: 'Enjoying App?',
    description: 'This is a dummy alert Corvane Previewer',
    onOkText: 'Accept',
    onCancelText: 'Cancel',
    onOk: close,
    onCancel: close,
  });
}

/** Asks for a review in the app store. Returns an error message if that is not possible. */
async function askForReview(platformOS: string) {
  if (platformOS === 'android' && !(await isOnPlayStore()))
    return 'App not available on Play Store';
  if (!(await appStore.isReviewAvailable())) return 'OS version not supported';
  return (await appStore.requestReview()) ? undefined : 'Review canceled';
}

export async function launchAppReview(args: CallableArgs) {
  const { functionId, callbacks, executeProcesses, processor } = args;
  const { isInDevelopment, platformOS } = processor.root;
  let obstacle: string | undefined;
  if (isInDevelopment) showSampleDialog(processor.root);
  else obstacle = await askForReview(platformOS).catch(failureMessage);
  if (obstacle === undefined) void executeProcesses(undefined, callbacks.onLaunched);
  else void executeProcesses(functionId, callbacks.onError, obstacle);
}
