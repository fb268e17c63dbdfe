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

/** Downloads the URL `m` to a temporary file named `an` and reports its path. */
export async function fileSystemDownloadFromUrlToTemporalCallable(args: CallableArgs) {
  const { functionId, entryVars, callbacks, executeProcesses } = args;
  const { m: url, an: name } = entryVars;
  const refuse = (reason: string) => void executeProcesses(functionId, callbacks.l, reason);
  if (!valueIsString(url)) return refuse('URL is not a string');
  if (!valueIsString(name)) return refuse('File name is not a string');
  try {
    const path = await fileSystemDownloadFromUrlToTemporal({ url, name });
    return void executeProcesses(functionId, callbacks.q, path);
  } catch (error) {
    return refuse(failureText(error));
  }
}
