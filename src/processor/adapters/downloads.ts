import { getFileName } from '@/functions/media/getFileName';
import { httpClient } from '@/shell/httpClient';
import { deviceFiles } from '@/shell/platform/files';
import { requestPermission, requestPermissions } from '@/shell/platform/permissions';

/** Always returns true: newer Android versions let apps read picked files without permission. */
export async function checkPermissions() {
  await requestPermissions([
    'READ_EXTERNAL_STORAGE',
    'WRITE_EXTERNAL_STORAGE',
    'READ_MEDIA_IMAGES',
    'READ_MEDIA_VIDEO',
  ]);
  return true;
}

const indent = `\n${' '.repeat(24)}`;
const rationale = {
  title: 'Access to your files',
  message: `${indent}To save your file in our servers the application${indent}needs to access your files\n${' '.repeat(20)}`,
  buttonNegative: 'Cancel',
  buttonPositive: 'OK',
};

/** Downloads a file to the shopper's downloads folder and returns its path. */
export async function onDownloadFile(url: string) {
  await requestPermission('READ_EXTERNAL_STORAGE', rationale);
  await requestPermission('WRITE_EXTERNAL_STORAGE', rationale);
  const { headers } = await httpClient.get(url);
  return deviceFiles.downloadForShopper(url, getFileName(url, String(headers['content-type'])));
}
