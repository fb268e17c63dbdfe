import type { DeviceFiles } from './files.types';

async function read(address: string) {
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
