import ReactNativeBlobUtil from 'react-native-blob-util';

const { fs } = ReactNativeBlobUtil;

const pathOf = (address: string) =>
  address.startsWith('file://') ? decodeURIComponent(address.slice('file://'.length)) : address;

/** In base64. */
export const readPhoto = (address: string): Promise<string> =>
  fs.readFile(pathOf(address), 'base64');

/** Gives the address under which the file has these contents now. */
export async function replacePhoto(address: string, contents: string) {
  await fs.writeFile(pathOf(address), contents, 'base64');
  return address;
}
