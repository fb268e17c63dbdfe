import { Platform } from 'react-native';
import ReactNativeBlobUtil, { type ReactNativeBlobUtilConfig } from 'react-native-blob-util';

import { fileAddress } from './fileAddress';
import type { DeviceFiles } from './files.types';

const { fs, ios } = ReactNativeBlobUtil;

/** Rejects on an error status, so that an error page is not saved as the file. */
async function download(url: string, path: string) {
  const options: ReactNativeBlobUtilConfig = { fileCache: true, path, overwrite: true };
  const answer = await ReactNativeBlobUtil.config(options).fetch('GET', url);
  const { status } = answer.info();
  if (status >= 200 && status <= 299) return path;
  answer.flush();
  throw new Error(`The download failed with status ${status}`);
}

/** Uses Android's download manager, which shows the progress and fails on an error status. */
async function downloadInBackground(url: string, path: string, description: string) {
  const addAndroidDownloads = {
    useDownloadManager: true,
    notification: true,
    title: 'Downloading',
    description,
    path,
  };
  await ReactNativeBlobUtil.config({ fileCache: true, addAndroidDownloads }).fetch('GET', url);
  return path;
}

export const deviceFiles: DeviceFiles = {
  // Uses XMLHttpRequest: on phones, `fetch` reads no local files, and its blobs cannot be uploaded.
  read: (address) =>
    new Promise((resolve, reject) => {
      const request = new XMLHttpRequest();
      request.responseType = 'blob';
      request.onload = () => resolve(request.response as Blob);
      request.onerror = () => reject(new Error('The file could not be read'));
      request.open('GET', fileAddress(address));
      request.send();
    }),
  async copyToTemporary(address, name) {
    const path = `${fs.dirs.CacheDir}/${name}`;
    await fs.cp(address, path);
    return path;
  },
  downloadToTemporary: (url, name) => download(url, `${fs.dirs.CacheDir}/${name}`),
  async removeTemporary(path) {
    if (await fs.exists(path)) await fs.unlink(path);
  },
  async downloadForShopper(url, name) {
    if (Platform.OS === 'android') {
      return downloadInBackground(url, `${fs.dirs.LegacyDownloadDir}/${name}`, name);
    }
    const path = await download(url, `${fs.dirs.DocumentDir}/${name}`);
    ios.previewDocument(path);
    return path;
  },
};
