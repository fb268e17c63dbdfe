import { DEFINITION_PROP_NAMES as KEYS } from '@/processor/definitionKeys';
import type { CallableArgs } from '@/processor/types';
import { deviceFiles } from '@/shell/platform/files';
import { failureText } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

interface Download {
  url: string;
  name: string;
}

/** False for names such as ".." or "a/b", which would lead out of the folder. */
const isFileName = (name: string) => !/^\.{0,2}$|[/\\]/.test(name);

export async function fileSystemDownloadFromUrlToTemporal({ url, name }: Download) {
  if (!isFileName(name)) throw new Error(`"${name}" is not a file name`);
  return deviceFiles.downloadToTemporary(url, name);
}

/** Downloads a URL to a temporary file of the given name and reports its path. */
export async function fileSystemDownloadFromUrlToTemporalCallable(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses } = args;
  const { [KEYS.URL]: url, [KEYS.FILE_NAME]: name } = entryVars;
  const refuse = (reason: string) =>
    void executeProcesses(functionId, callbacks[KEYS.CATCH], reason);
  if (!valueIsString(url)) return refuse('URL is not a string');
  if (!valueIsString(name)) return refuse('File name is not a string');
  try {
    const path = await fileSystemDownloadFromUrlToTemporal({ url, name });
    return void executeProcesses(functionId, callbacks[KEYS.THEN], path);
  } catch (error) {
    return refuse(failureText(error));
  }
}
