import { deviceFiles } from './files';

export async function readPhoto(address: string) {
  const reader = new FileReader();
  reader.readAsDataURL(await deviceFiles.read(address));
  await new Promise((resolve, reject) => {
    reader.onload = resolve;
    reader.onerror = reject;
  });
  return String(reader.result).replace(/^.*,/, '');
}

export const replacePhoto = async (_address: string, contents: string) =>
  `data:image/jpeg;base64,${contents}`;
