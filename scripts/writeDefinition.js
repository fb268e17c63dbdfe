const { spawnSync } = require('node:child_process');
const { readdirSync, readFileSync, statSync } = require('node:fs');
const path = require('node:path');
const { isDeepStrictEqual } = require('node:util');

const root = path.dirname(require.resolve('../package.json'));
const SOURCES = path.join(root, 'src/definition');
const DEFAULTS = path.join(root, 'src/shell/buildSettings.ts');
const WRITTEN_FOR = path.join(root, 'generated/settings.json');

const changedAt = (file) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;

/**
 * The definition holds the addresses of the card service and others: those of a trial must not go out
 * with the next build. Keys and the local cloud's place are laid over it when the app starts.
 */
function isForTheseSettings() {
  const heldOf = (text) => {
    const { cloud, hosts, credentials, ...held } = JSON.parse(text);
    return { ...held, hasPlace: cloud !== '' }; // nothing can be laid over an empty one
  };
  const wanted = heldOf(process.env.EXPO_PUBLIC_SETTINGS || '{}');
  try {
    return isDeepStrictEqual(heldOf(readFileSync(WRITTEN_FOR, 'utf8')), wanted);
  } catch {
    return false; // missing or damaged
  }
}

/** Writes the app definition when its sources are newer, as on a fresh clone, or for other settings. */
module.exports = function writeDefinition() {
  const files = readdirSync(SOURCES, { recursive: true }).map((file) => path.join(SOURCES, file));
  const writtenAt = changedAt(path.join(root, 'generated/packed.json'));
  const isNewest = Math.max(...[DEFAULTS, ...files].map(changedAt)) <= writtenAt;
  if (isNewest && isForTheseSettings()) return;
  const tsx = path.join(root, 'node_modules/.bin/tsx');
  // faults are printed and stop nobody: `npm run definition` is the check
  spawnSync(tsx, ['src/definition/build.ts'], { cwd: root, stdio: 'inherit' });
};
