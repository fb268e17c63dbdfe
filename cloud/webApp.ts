import { existsSync, readFileSync, statSync } from 'node:fs';
import { extname, join, resolve, sep } from 'node:path';
import { gzipSync } from 'node:zlib';

import { HttpError } from './http';
import type { Answer, Call } from './http';

const TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
};

export const COMPRESSIBLE = /\.(css|js|json|svg|ttf|wasm)$/;

/** Serves one of the HTML pages in `services`. */
export const servicePage = (name: string): Answer => ({
  headers: { 'Content-Type': TYPES['.html']! },
  body: readFileSync(join(__dirname, 'services', name)),
});

/** Adds the cloud's address to the page, so that the same build works with any cloud. */
function withSettings(html: string, host: string) {
  const hosts = { auth: host, database: host, functions: host, storage: host };
  const settings = JSON.stringify({ cloud: `http://${host}`, hosts }).replace(/</g, '\\u003c');
  const script = `<script>globalThis.BUILD_SETTINGS={...${settings},...globalThis.BUILD_SETTINGS}</script>`;
  return html.replace('<head>', () => `<head>${script}`);
}

const gzipped = new Map<string, Buffer>();

/** Compresses a file like a web host: takes the build's `.br` file or else creates gzip. */
function compress(file: string, bytes: Buffer, accepted = ''): Answer {
  if (/\bbr\b/.test(accepted) && existsSync(`${file}.br`)) {
    return { headers: { 'Content-Encoding': 'br' }, body: readFileSync(`${file}.br`) };
  }
  if (!/\bgzip\b/.test(accepted)) return { body: bytes };
  const body = gzipped.get(file) ?? gzipSync(bytes);
  gzipped.set(file, body);
  return { headers: { 'Content-Encoding': 'gzip' }, body };
}

/** Serves a file of the exported app, and `index.html` for pages: paths without an extension. */
export function serveWebApp(folder: string, path: string, headers: Call['headers']): Answer {
  const wanted = resolve(folder, `.${decodeURIComponent(path)}`);
  const inside = wanted.startsWith(resolve(folder) + sep);
  const isFile = inside && existsSync(wanted) && statSync(wanted).isFile();
  if (!isFile && extname(path)) throw new HttpError(404, `No file ${path}`);
  const file = isFile ? wanted : join(folder, 'index.html');
  const bytes = readFileSync(file);
  const isLasting = path.startsWith('/_expo/static/') || path.startsWith('/assets/');
  const sent =
    isLasting && COMPRESSIBLE.test(file)
      ? compress(file, bytes, headers['accept-encoding'])
      : { body: bytes };
  return {
    headers: {
      'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream',
      'Cache-Control': isLasting ? 'max-age=31536000, immutable' : 'no-cache',
      ...sent.headers,
    },
    body: file.endsWith('index.html')
      ? withSettings(bytes.toString(), headers.host ?? '')
      : sent.body,
  };
}
