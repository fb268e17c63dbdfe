import { execFileSync, spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = path.dirname(path.dirname(fileURLToPath(import.meta.url)));
const installed = path.join(root, 'node_modules', '.installed');

const digest = (file) => createHash('sha256').update(readFileSync(path.join(root, file))).digest('hex');

/** Brings node_modules to what the lock file says, when it is not there yet. */
export function installPackages() {
  const wanted = digest('package-lock.json');
  if (existsSync(installed) && readFileSync(installed, 'utf8') === wanted) return;
  console.log('Installing packages…');
  execFileSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: root,
    stdio: 'inherit',
  });
  writeFileSync(installed, wanted);
}

const onPath = (name) => spawnSync('which', [name], { encoding: 'utf8' }).stdout.trim();

/** The browser of the checks: CHROMIUM, what the system has, or what its package manager brings. */
export function findChromium() {
  const find = () => process.env.CHROMIUM || onPath('chromium') || onPath('google-chrome');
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

/** Starts a program of the project in a group of its own, so that all it starts ends with it. */
export function start(name, args, options = {}) {
  return spawn(bin(name), args, { cwd: root, detached: true, ...options });
}

export function stop(child) {
  if (child.exitCode !== null) return;
  try {
    process.kill(-child.pid, 'SIGTERM');
  } catch {
    // It has ended by itself.
  }
}

/** Runs to the end; gives whether it succeeded. */
export function run(name, args, options = {}) {
  const { status } = spawnSync(bin(name), args, { cwd: root, stdio: 'inherit', ...options });
  return status === 0;
}
