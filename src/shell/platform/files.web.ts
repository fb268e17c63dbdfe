import { noResponseError, REQUEST_TIMEOUT } from '@/shell/async';

import type { DeviceFiles } from './files.types';

/**
 * Matches the URLs of files. Browsers request any other text, such as a file name, from the app's
 * own host, which answers with the app's start page instead of an error.
 */
const IS_FILE = /^(blob|data|https?):/i;

/** Downloads a file. There is no limit on the total time, only on the time without new data. */
async function fetchUnlessStalled(address: string) {
  const stalled = new AbortController();
  let timer: ReturnType<typeof setTimeout>;
  const restartTimer = () => {
    clearTimeout(timer);
    timer = setTimeout(() => stalled.abort(noResponseError()), REQUEST_TIMEOUT);
  };
  restartTimer();
  try {
    const answer = await fetch(address, { signal: stalled.signal });
    if (!answer.ok) throw new Error(`The file could not be read: status ${answer.status}`);
    const parts: Uint8Array<ArrayBuffer>[] = [];
    const reader = answer.body?.getReader();
    for (let part = await reader?.read(); part?.value; part = await reader?.read()) {
      restartTimer();
      parts.push(part.value);
    }
    return new Blob(parts, { type: answer.headers.get('content-type') ?? '' });
  } finally {
    clearTimeout(timer!);
  }
}

async function read(address: string) {
  if (!IS_FILE.test(address)) throw new Error(`The file "${address}" could not be read`);
  return fetchUnlessStalled(address);
}

const copy = async (address: string) => URL.createObjectURL(await read(address));

export const deviceFiles: DeviceFiles = {
  read,
  copyToTemporary: copy,
  downloadToTemporary: copy,
  removeTemporary: async (path) => URL.revokeObjectURL(path),
  async downloadForShopper(url, name) {
    const address = await copy(url);
    Object.assign(document.createElement('a'), { href: address, download: name }).click();
    return address;
  },
};
