import { mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { prepareZXingModule, writeBarcode, type WriterOptions } from 'zxing-wasm/writer';

const [WIDTH, HEIGHT, WHITE, GREY] = [640, 480, 235, 128];
/** Width of the narrowest bar, in pixels. */
const MODULE = 4;

/** Returns the browser arguments for a fake camera that shows this barcode. */
export async function showToCamera(text: string, format: WriterOptions['format'] = 'Code128') {
  const wasm = createRequire(__filename).resolve('zxing-wasm/writer/zxing_writer.wasm');
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(readFileSync(wasm)).buffer } });
  const { symbol } = await writeBarcode(text, { format });

  // the picture consists of the brightness of each pixel and of two colour planes, which stay grey
  const picture = Buffer.alloc((WIDTH * HEIGHT * 3) / 2, GREY).fill(WHITE, 0, WIDTH * HEIGHT);
  const [left, top] = [(WIDTH - symbol.width * MODULE) / 2, (HEIGHT - symbol.height * MODULE) / 2];
  symbol.data.forEach((light, index) => {
    if (light) return;
    const x = left + (index % symbol.width) * MODULE;
    const y = top + Math.floor(index / symbol.width) * MODULE;
    for (let row = y; row < y + MODULE; row++)
      picture.fill(0, row * WIDTH + x, row * WIDTH + x + MODULE);
  });

  const file = path.join(mkdtempSync(path.join(tmpdir(), 'camera-')), 'code.y4m');
  const header = `YUV4MPEG2 W${WIDTH} H${HEIGHT} F10:1 Ip A1:1 C420jpeg\n`;
  writeFileSync(file, Buffer.concat([Buffer.from(`${header}FRAME\n`), picture]));
  return [
    '--use-fake-ui-for-media-stream',
    '--use-fake-device-for-media-stream',
    `--use-file-for-fake-video-capture=${file}`,
  ];
}
