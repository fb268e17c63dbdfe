import ReactNativeBlobUtil from 'react-native-blob-util';

const { fs } = ReactNativeBlobUtil;

const pathOf = (address: string) =>
  address.startsWith('file://') ? decodeURIComponent(address.slice('file://'.length)) : address;

/** Returns the contents in base64. */
export const readPhoto = (address: string): Promise<string> =>
  fs.readFile(pathOf(address), 'base64');

/** Replaces the contents (base64). Returns the photo's address, which only changes in browsers. */
export async function replacePhoto(address: string, contents: string) {
  await fs.writeFile(pathOf(address), contents, 'base64');
  return address;
}
