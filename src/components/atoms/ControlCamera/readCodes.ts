import {
  BarcodeDetector,
  setZXingModuleOverrides,
  type BarcodeFormat,
} from 'barcode-detector/ponyfill';
import { Asset } from 'expo-asset';

import { scannedTypes, type Code } from './types';

/** The reader's own names, in the order of ours. */
const formats: BarcodeFormat[] = [
  'code_128',
  'code_39',
  'code_93',
  'codabar',
  'ean_13',
  'ean_8',
  'itf',
  'upc_e',
  'qr_code',
  'pdf417',
  'aztec',
  'data_matrix',
];

// Packed with the app: by itself the reader would fetch its program from outside.
// eslint-disable-next-line @typescript-eslint/no-require-imports
const program = Asset.fromModule(require('zxing-wasm/reader/zxing_reader.wasm')).uri;
setZXingModuleOverrides({
  locateFile: (file: string, folder: string) => (file.endsWith('.wasm') ? program : folder + file),
});

const detector = new BarcodeDetector({ formats });

/** The codes in the video's present picture. */
export async function readCodes(video: HTMLVideoElement): Promise<Code[]> {
  const codes = await detector.detect(video);
  return codes.map(({ format, rawValue }) => ({
    type: scannedTypes[formats.indexOf(format as BarcodeFormat)],
    value: rawValue,
  }));
}
