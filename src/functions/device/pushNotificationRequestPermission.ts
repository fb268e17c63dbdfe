import type { CallableArgs } from '@/processor/types';
import { appStateSelectAppId, appStateSelectProjectId } from '@/shell/appState/selectors';
import { textOf } from '@/shell/textForms';
import { getValueByPathFromUnknown } from '@/shell/values';

interface Services {
  requestPermission: (app: { appId: string }) => Promise<unknown>;
  getToken: (appId: string) => Promise<string>;
}

async function registerToken(services: Services, { processor, store }: CallableArgs) {
  const { cloud, firebase } = processor.root;
  const appId = appStateSelectAppId(store.getState());
  const projectId = appStateSelectProjectId(store.getState());
  await services.requestPermission({ appId });
  const messageToken = await services.getToken(appId).catch(async () => {
    await firebase.messaging().registerDeviceForRemoteMessages();
    return services.getToken(appId);
  });
  if (!messageToken) return;
  const answer = await cloud.rendererUpdateCloudMessageToken({ appId, messageToken, projectId });
  if (getValueByPathFromUnknown(answer, ['success']) === true) return;
  throw new Error(textOf(getValueByPathFromUnknown(answer, ['errorMessage'])));
}

/** Asks for permission to notify the shopper and registers this phone for push messages. */
export const buildCallablePushNotificationRequestPermission =
  (services: Services) => async (args: CallableArgs) => {
    const { functionId, callbacks, executeProcesses } = args;
    try {
      await registerToken(services, args);
    } catch (error) {
      const message = getValueByPathFromUnknown(error, ['message']);
      void executeProcesses(functionId, callbacks.error, message);
      return;
    }
    void executeProcesses(functionId, callbacks.success);
  };
