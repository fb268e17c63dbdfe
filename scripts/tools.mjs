import { execFileSync, spawn, spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = path.dirname(path.dirname(fileURLToPath(import.meta.url)));

/** Installs the packages of the lock file if it is newer than node_modules. */
export function installPackages() {
  const changedAt = (file) => statSync(path.join(root, file), { throwIfNoEntry: false })?.mtimeMs;
  const installedAt = changedAt('node_modules/.package-lock.json') ?? 0;
  if (installedAt >= changedAt('package-lock.json')) return;
  console.log('Installing packages…');
  execFileSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: root,
    stdio: 'inherit',
  });
}

const onPath = (name) => spawnSync('which', [name], { encoding: 'utf8' }).stdout.trim();

const CHROME_OF_MACS = '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome';

/**
 * Returns the path of the browser for tests: the environment variable `CHROMIUM` or an installed
 * browser. Installs Chromium if there is neither.
 */
export function findChromium() {
  const find = () =>
    process.env.CHROMIUM ||
    onPath('chromium') ||
    onPath('google-chrome') ||
    (existsSync(CHROME_OF_MACS) ? CHROME_OF_MACS : '');
  if (!find()) {
    console.log('Installing Chromium…');
    const sudo = process.getuid?.() === 0 ? [] : ['sudo'];
    for (const args of [['update'], ['install', '-y', 'chromium']]) {
      const [command, ...rest] = [...sudo, 'apt-get', '-qq', ...args];
      execFileSync(command, rest, { stdio: ['ignore', 'ignore', 'inherit'] });
    }
  }
  return find();
}

export const bin = (name) => path.join(root, 'node_modules', '.bin', name);

/** Starts a program of the project in a process group, so that `stop` also ends its children. */
export function start(name, args, options = {}) {
  return spawn(bin(name), args, { cwd: root, detached: true, ...options });
}

export function stop(child) {
  if (child.exitCode !== null) return;
  try {
    process.kill(-child.pid, 'SIGTERM');
  } catch {
    // The process has already exited.
  }
}

/** Runs a program of the project to its end and returns whether it succeeded. */
export function run(name, args, options = {}) {
  const { status } = spawnSync(bin(name), args, { cwd: root, stdio: 'inherit', ...options });
  return status === 0;
}
