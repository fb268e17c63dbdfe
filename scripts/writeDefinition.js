const { spawnSync } = require('node:child_process');
const { readdirSync, statSync } = require('node:fs');
const path = require('node:path');

const root = path.dirname(require.resolve('../package.json'));
const SOURCES = path.join(root, 'src/definition');

const changedAt = (file) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;

/** Writes the app definition when its sources are newer, as on a fresh clone. */
module.exports = function writeDefinition() {
  const files = readdirSync(SOURCES, { recursive: true }).map((file) => path.join(SOURCES, file));
  const writtenAt = changedAt(path.join(root, 'generated/packed.json'));
  if (Math.max(...files.map(changedAt)) <= writtenAt) return;
  const tsx = path.join(root, 'node_modules/.bin/tsx');
  // faults are printed and stop nobody: `npm run definition` is the check
  spawnSync(tsx, ['src/definition/build.ts'], { cwd: root, stdio: 'inherit' });
};
