import type { CallableArgs } from '@/processor/types';
import { deviceFiles } from '@/shell/platform/files';
import { openShareSheet } from '@/shell/platform/share';
import type { Shared } from '@/shell/platform/share.types';
import { shortId } from '@/shell/shortId';
import { failureMessage, textOf } from '@/shell/textForms';
import { valueIsString } from '@/shell/values';

const failure = (reason: string) => new Error(`ShareFunction: ${reason}`);

/** Copies the file behind a "content://" address, because other apps cannot open that address. */
export const fileAndroidGetPathFromUri = (address: string) =>
  deviceFiles.copyToTemporary(address, shortId());

async function readEntries({ entryVars, processor }: CallableArgs): Promise<Shared> {
  const { url, title, message } = entryVars;
  const { platformOS, alert } = processor.root;
  if (!valueIsString(url)) {
    alert('Invalid ulr', textOf(url));
    throw failure(`Invalid url: ${textOf(url)}`);
  }
  const isContent = platformOS === 'android' && url.includes('content://');
  const address = isContent ? await fileAndroidGetPathFromUri(url) : url;
  if (!valueIsString(title)) throw failure('Title should always be an string');
  if (!valueIsString(message)) throw failure('Message should always be an string');
  if (!['ios', 'android'].includes(platformOS)) throw failure(`Unsuported os: ${platformOS}`);
  return { url: address, title, message };
}

export async function share(args: CallableArgs) {
  try {
    await openShareSheet(await readEntries(args));
  } catch (error) {
    void args.executeProcesses(undefined, args.callbacks.shareWasCancel, failureMessage(error));
  }
}
