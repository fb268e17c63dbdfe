import { readFileSync } from 'node:fs';

import { initWasm, Resvg } from '@resvg/resvg-wasm';

import { HttpError } from '../http';
import type { Answer, Call } from '../http';
import { pictureSvg } from '../pictures';

const RASTERISER = require.resolve('@resvg/resvg-wasm/index_bg.wasm');
let ready: Promise<void> | undefined;

async function toPng(svg: string) {
  await (ready ??= initWasm(readFileSync(RASTERISER)));
  return Buffer.from(new Resvg(svg).render().asPng());
}

/**
 * Serves "/pictures/NAME"; a size and any extension may follow, as in stored URLs. Browsers get an
 * SVG. Phones get a PNG unless they ask for ".svg", because their maps and galleries show no SVGs.
 */
export async function servePicture({ path, headers }: Call): Promise<Answer> {
  const file = decodeURIComponent(path.split('/').at(-1) ?? '');
  const svg = pictureSvg(file.replace(/(-\d+x\d+)?\.\w+$/, ''));
  if (svg === undefined) throw new HttpError(404, `No picture ${file}`);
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

/** Simulates thumbnails: "images" returns a key for a picture, "…/KEY" returns the picture. */
export function resizer(call: Call): Answer | Promise<Answer> {
  const { path, query } = call;
  if (!path.endsWith('/images')) return servePicture(call);
  const source = query.get('url') ?? '';
  const key = /\/pictures\/([^/?]+)/.exec(source)?.[1]?.replace(/\.\w+$/, '');
  if (!key) throw new HttpError(422, 'unreadable', { message: `No picture at "${source}"` });
  return { body: { response: { id: key } } };
}
