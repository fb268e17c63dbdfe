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
 * Whether the definition was written for the current settings. The definition contains addresses of
 * services, and those of a test must not get into the next build. Ignores credentials and the
 * address of the cloud, because the app replaces them when it starts.
 */
function isForTheseSettings() {
  const heldOf = (text) => {
    const { cloud, hosts, credentials, ...held } = JSON.parse(text);
    // To replace the cloud's address, the app searches the definition for the old one. It cannot
    // find an empty address, so settings with and without an address need different definitions.
    return { ...held, hasPlace: cloud !== '' };
  };
  const wanted = heldOf(process.env.EXPO_PUBLIC_SETTINGS || '{}');
  try {
    return isDeepStrictEqual(heldOf(readFileSync(WRITTEN_FOR, 'utf8')), wanted);
  } catch {
    return false; // the file is missing or damaged
  }
}

/** Writes the app definition if it is missing, outdated or made for other settings. */
module.exports = function writeDefinition() {
  const files = readdirSync(SOURCES, { recursive: true }).map((file) => path.join(SOURCES, file));
  const writtenAt = changedAt(path.join(root, 'generated/packed.json'));
  const isNewest = Math.max(...[DEFAULTS, ...files].map(changedAt)) <= writtenAt;
  if (isNewest && isForTheseSettings()) return;
  const tsx = path.join(root, 'node_modules/.bin/tsx');
  // errors are printed, but do not stop the build: `npm run definition` checks for them
  spawnSync(tsx, ['src/definition/build.ts'], { cwd: root, stdio: 'inherit' });
};
