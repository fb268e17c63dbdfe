import type { DeviceFiles } from './files.types';

/** Any other address is one of the app's own host, whose page would answer as the file. */
const IS_FILE = /^(blob|data|https?):/i;

async function read(address: string) {
  if (!IS_FILE.test(address)) throw new Error(`The file "${address}" could not be read`);
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`The file could not be read: status ${answer.status}`);
  return answer.blob();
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
