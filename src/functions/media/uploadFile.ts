import type { CallableArgs } from '@/processor/types';
import { appStateSelectAppId, appStateSelectProjectId } from '@/shell/appState/selectors';
import { REQUEST_TIMEOUT, withTimeout } from '@/shell/async';
import { textOf } from '@/shell/textForms';
import {
  getNumberFromUnknownOrDefault,
  getValueByPathFromUnknown,
  valueIsArrayOfAssertion,
  valueIsString,
} from '@/shell/values';

import type { fileGetInfo } from './fileGetInfo';

interface Services {
  checkPermissions: (texts: Record<string, unknown>) => Promise<boolean>;
  getFileInfo: typeof fileGetInfo;
}

const isListOfTexts = valueIsArrayOfAssertion(valueIsString);

/** Accepts limits such as "5mb". */
const buildValidateSize = (limit: unknown) => (megabytes: number) => {
  if (!limit || limit === 'none') return;
  const most = valueIsString(limit)
    ? getNumberFromUnknownOrDefault(limit.replace('mb', ''))
    : undefined;
  if (most === undefined) throw new Error(`Invalid file size limit: ${textOf(limit)}`);
  if (megabytes > most) throw new Error('The file size is over the max file size allowed.');
};

/** Uploads the files and returns their download URLs in the same order. */
async function storeAll(uris: string[], { getFileInfo }: Services, args: CallableArgs) {
  const state = args.store.getState();
  const path = `media/${appStateSelectProjectId(state)}/${appStateSelectAppId(state)}`;
  const { getDownloadURL, ref } = await import('firebase/storage');
  const refStorage = ref(await args.processor.root.firebase.storage(), `${path}/dataApplications`);
  const validateSize = buildValidateSize(args.entryVars.maxFileSize);
  const names = await getFileInfo({ refStorage, uris, validateSize });
  const addressOf = (name: string) => getDownloadURL(ref(refStorage, name));
  return Promise.all(names.map((name) => withTimeout(REQUEST_TIMEOUT, addressOf(name))));
}

async function upload(services: Services, args: CallableArgs) {
  const { uri, permissionRequestTile, permissionRequestMessage } = args.entryVars;
  const texts = { permissionRequestTile, permissionRequestMessage };
  if (!(await services.checkPermissions(texts))) {
    throw new Error('You need to accept the permissions');
  }
  if (isListOfTexts(uri)) return storeAll(uri, services, args);
  if (!valueIsString(uri)) return [];
  return uri.startsWith('http') ? uri : (await storeAll([uri], services, args))[0];
}

/** Uploads files from the phone and reports their download URLs. */
export const buildCallableUploadFile = (services: Services) => async (args: CallableArgs) => {
  const { functionId, callbacks, executeProcesses } = args;
  try {
    void executeProcesses(functionId, callbacks.successProcess, await upload(services, args));
  } catch (error) {
    const message = getValueByPathFromUnknown(error, ['message']);
    void executeProcesses(functionId, callbacks.errorProcess, message || error);
  }
  return null;
};
