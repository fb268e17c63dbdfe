import { readFileSync } from 'node:fs';

import { initWasm, Resvg } from '@resvg/resvg-wasm';

import { Refusal } from '../http';
import type { Answer, Call } from '../http';
import { pictureSvg } from '../pictures';

const RASTERISER = require.resolve('@resvg/resvg-wasm/index_bg.wasm');
let ready: Promise<void> | undefined;

async function toPng(svg: string) {
  await (ready ??= initWasm(readFileSync(RASTERISER)));
  return Buffer.from(new Resvg(svg).render().asPng());
}

/**
 * "/pictures/NAME"; a size and any ending may follow, since stored addresses ask for JPEG files.
 * Browsers take a drawing everywhere; phones draw none in maps and galleries, and get a PNG.
 */
export async function servePicture({ path, headers }: Call): Promise<Answer> {
  const file = decodeURIComponent(path.split('/').at(-1) ?? '');
  const svg = pictureSvg(file.replace(/(-\d+x\d+)?\.\w+$/, ''));
  if (svg === undefined) throw new Refusal(404, `No picture ${file}`);
  const takesDrawings = file.endsWith('.svg') || headers.accept?.includes('image/svg');
  return {
    headers: {
      'Content-Type': takesDrawings ? 'image/svg+xml' : 'image/png',
      'Cache-Control': 'max-age=600',
      Vary: 'Accept',
    },
    body: takesDrawings ? svg : await toPng(svg),
  };
}

/** "images" makes a smaller picture and answers its key; the key behind the address shows it. */
export function resizer(call: Call): Answer | Promise<Answer> {
  const { path, query } = call;
  if (!path.endsWith('/images')) return servePicture(call);
  const source = query.get('url') ?? '';
  const key = /\/pictures\/([^/?]+)/.exec(source)?.[1]?.replace(/\.\w+$/, '');
  if (!key) throw new Refusal(422, 'unreadable', { message: `No picture at "${source}"` });
  return { body: { response: { id: key } } };
}
