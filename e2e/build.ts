import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';

import { COMPRESSIBLE } from '../cloud/webApp';

/** The exported app for all browser tests and benches. The local cloud adds the build settings. */
export const WEB_FOLDER = process.env.WEB_FOLDER ?? path.join(__dirname, '..', 'dist', 'web');

/** Preloads the fonts of the first page, so that they load in parallel with the scripts. */
async function preloadFonts(names: string[]) {
  const links = names
    .filter((name) => /(Lato_(400Regular|700Bold)|material)\.\w+\.(woff2|ttf)$/.test(name))
    .map((name) => `<link rel="preload" href="/${name}" as="font" crossorigin />`);
  const page = path.join(WEB_FOLDER, 'index.html');
  const html = await readFile(page, 'utf8');
  await writeFile(page, html.replace('</head>', `${links.join('')}</head>`));
}

/**
 * Writes Brotli files for web hosts to send. They are a quarter smaller than the gzip files that
 * the hosts would create themselves.
 */
async function writeCompressed(names: string[]) {
  const files = names.filter((name) => COMPRESSIBLE.test(name));
  const compress = promisify(brotliCompress);
  await Promise.all(
    files.map(async (name) => {
      const file = path.join(WEB_FOLDER, name);
      await writeFile(`${file}.br`, await compress(await readFile(file)));
    }),
  );
}

if (require.main === module) {
  const { status } = spawnSync('expo', ['export', '-p', 'web', '--output-dir', WEB_FOLDER], {
    stdio: 'inherit',
    env: { ...process.env, EXPO_NO_TELEMETRY: '1' },
  });
  if (status !== 0) process.exit(status ?? 1);
  const names = readdirSync(WEB_FOLDER, { recursive: true, encoding: 'utf8' });
  void Promise.all([preloadFonts(names), writeCompressed(names)]);
}
