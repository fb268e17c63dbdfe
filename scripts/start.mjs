import { existsSync, rmSync } from 'node:fs';
import path from 'node:path';
import { parseArgs } from 'node:util';

import { installPackages, root, run, start, stop } from './tools.mjs';

const HELP = `npm start -- [options]

Starts the local cloud and the app, and prints the address to open.

  --port N         port of the app (8081)
  --cloud-port N   port of the local cloud (4400)
  --reset          begin anew with the demo store's data
  --help           this text

Demo members sign in as ana@velmora.test with the password velmora1.`;

const { values: options } = parseArgs({
  options: {
    port: { type: 'string', default: '8081' },
    'cloud-port': { type: 'string', default: '4400' },
    reset: { type: 'boolean' },
    help: { type: 'boolean' },
  },
});
if (options.help) {
  console.log(HELP);
  process.exit(0);
}

const children = [];
const end = (code) => {
  children.forEach(stop);
  process.exit(code);
};
process.on('SIGINT', () => end(0));
process.on('SIGTERM', () => end(0));

installPackages();
if (!run('tsx', ['src/definition/build.ts'])) process.exit(1);
if (options.reset) rmSync(path.join(root, 'cloud', 'state'), { recursive: true, force: true });

/** Starts one part and waits until it answers at its address. */
async function begin(what, address, name, args, env) {
  const child = start(name, args, {
    env: { ...process.env, ...env },
    stdio: ['ignore', 'inherit', 'inherit'],
  });
  children.push(child);
  child.on('exit', (code) => {
    console.error(`The ${what} has ended (${code}).`);
    end(1);
  });
  for (;;) {
    const answer = await fetch(address).catch(() => undefined);
    if (answer) return;
    await new Promise((resolve) => setTimeout(resolve, 200));
  }
}

const host = `127.0.0.1:${options['cloud-port']}`;
const settings = {
  cloud: `http://${host}`,
  hosts: { auth: host, database: host, functions: host, storage: host },
  ...JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || '{}'),
};
await begin('local cloud', `http://${host}/`, 'tsx', ['cloud/main.ts'], {
  CLOUD_PORT: options['cloud-port'],
});
const address = `http://localhost:${options.port}`;
// The packed settings are part of Metro's cache: a change of port must not meet the old ones.
const known = path.join(root, 'node_modules', '.cache', `app-${options['cloud-port']}`);
await begin(
  'app',
  address,
  'expo',
  [
    'start',
    '--web',
    '--offline',
    '--port',
    options.port,
    ...(existsSync(known) ? [] : ['--clear']),
  ],
  { EXPO_PUBLIC_SETTINGS: JSON.stringify(settings), BROWSER: 'none', EXPO_NO_TELEMETRY: '1' },
);
console.log(`\n  Super Velmora is ready: ${address}\n`);
