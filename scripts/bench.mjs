import { readdirSync } from 'node:fs';
import path from 'node:path';

import { findChromium, installPackages, root, run } from './tools.mjs';

// Each bench prints one line per figure: name, value, unit and goal, separated by tabs.
// `npm run bench store` only runs the benches whose file name begins with "store".
installPackages();
process.env.CHROMIUM = findChromium();
const only = process.argv[2] ?? '';
const benches = readdirSync(path.join(root, 'bench')).filter(
  (name) => name.endsWith('.ts') && name.startsWith(only),
);
const succeeded = benches.map((name) => run('tsx', [path.join('bench', name)]));
process.exit(succeeded.every(Boolean) ? 0 : 1);
