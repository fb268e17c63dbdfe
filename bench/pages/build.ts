import { spawnSync } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';

export const PAGES_FOLDER = path.join(__dirname, '..', '..', 'dist', 'bench');
const INDEX = `<!doctype html><style>html, body, #root { height: 100%; margin: 0; display: flex; flex: 1 }</style>
<meta name="viewport" content="width=device-width" />
<head></head><div id="root"></div><script src="/pages.js"></script>`;

/** Bundles `app.tsx` in the same way as the app itself. */
export function buildPages() {
  mkdirSync(PAGES_FOLDER, { recursive: true });
  writeFileSync(path.join(PAGES_FOLDER, 'index.html'), INDEX);
  const entry = ['--entry-file', 'bench/pages/app.tsx', '--platform', 'web', '--dev', 'false'];
  const output = ['--bundle-output', path.join(PAGES_FOLDER, 'pages.js')];
  const assets = ['--assets-dest', PAGES_FOLDER];
  const { status, stderr } = spawnSync(
    'npx',
    ['expo', 'export:embed', ...entry, ...output, ...assets],
    {
      env: { ...process.env, EXPO_NO_TELEMETRY: '1' },
      encoding: 'utf8',
    },
  );
  if (status !== 0) throw new Error(`The pages could not be packed: ${stderr}`);
}
