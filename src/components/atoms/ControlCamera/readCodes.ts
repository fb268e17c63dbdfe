import {
  BarcodeDetector,
  setZXingModuleOverrides,
  type BarcodeFormat,
} from 'barcode-detector/ponyfill';
import { Asset } from 'expo-asset';

import { scannedTypes, type Code } from './types';

/** The library's names for `scannedTypes`, in the same order. */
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

// Bundled with the app: by default the library would download its WebAssembly file from a CDN.
// eslint-disable-next-line @typescript-eslint/no-require-imports
const program = Asset.fromModule(require('zxing-wasm/reader/zxing_reader.wasm')).uri;
setZXingModuleOverrides({
  locateFile: (file: string, folder: string) => (file.endsWith('.wasm') ? program : folder + file),
});

const detector = new BarcodeDetector({ formats });

export async function readCodes(video: HTMLVideoElement): Promise<Code[]> {
  const codes = await detector.detect(video);
  return codes.map(({ format, rawValue }) => ({
    type: scannedTypes[formats.indexOf(format as BarcodeFormat)],
    value: rawValue,
  }));
}
