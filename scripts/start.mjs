import { once } from 'node:events';
import { existsSync } from 'node:fs';
import path from 'node:path';
import { parseArgs } from 'node:util';

import { installPackages, root, start, stop } from './tools.mjs';

const HELP = `npm start -- [options]

Starts the local cloud and the app, and prints the address to open.

  --port N         port of the app (8081)
  --cloud-port N   port of the local cloud (4400)
  --reset          start over with the demo store
  --help           this text

Only this computer can reach them. With CLOUD_HOST=0.0.0.0, phones in the same network can, too.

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
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => end(0));
// Stops if npm was killed. This process then gets no signal, but its parent process changes.
const parent = process.ppid;
setInterval(() => process.ppid === parent || end(0), 1000);

/** Starts one of the processes. If it exits, all others are stopped, too. */
function begin(what, name, args, env, stdout = 'inherit') {
  const child = start(name, args, {
    env: { ...process.env, ...env },
    stdio: ['ignore', stdout, 'inherit'],
  });
  children.push(child);
  child.on('exit', (code) => {
    console.error(`The ${what} has ended (${code}).`);
    end(1);
  });
  return child;
}

async function until(isReady) {
  while (!(await isReady())) await new Promise((resolve) => setTimeout(resolve, 200));
}
const answers = (address) =>
  fetch(address).then(
    () => true,
    () => false,
  );

const address = `http://localhost:${options.port}`;
const ports = { '--port': address, '--cloud-port': `http://127.0.0.1:${options['cloud-port']}` };
for (const [option, place] of Object.entries(ports)) {
  if (await answers(place)) {
    console.error(`Something else answers at ${place}: name another port with ${option}.`);
    process.exit(1);
  }
}

installPackages();

const watch = ['watch', '--clear-screen=false', '--include', 'src/definition/**/*.ts'];
begin('build of the definition', 'tsx', [...watch, 'src/definition/build.ts']);
await until(() => existsSync(path.join(root, 'generated/packed.json')));

const localCloud = begin(
  'local cloud',
  'tsx',
  ['cloud/main.ts', ...(options.reset ? ['--reset'] : [])],
  { CLOUD_PORT: options['cloud-port'] },
  'pipe',
);
localCloud.stdout.pipe(process.stdout);
// the cloud first prints the address at which the app can reach it, also from a phone
const [firstLine] = await once(localCloud.stdout, 'data');
const { host, hostname, origin: cloud } = new URL(String(firstLine).trim());

const settings = {
  cloud,
  hosts: { auth: host, database: host, functions: host, storage: host },
  ...JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || '{}'),
};
// The app's server exposes code and keys. So other devices can only reach it if they can also reach
// the cloud, without which the app would not work there.
const isOpen = !['127.0.0.1', 'localhost'].includes(hostname);
begin('app', 'expo', ['start', '--web', isOpen ? '--lan' : '--localhost', '--port', options.port], {
  EXPO_OFFLINE: '1',
  EXPO_PUBLIC_SETTINGS: JSON.stringify(settings),
  BROWSER: 'none',
  EXPO_NO_TELEMETRY: '1',
});
await until(() => answers(address));

// requests the app once before printing the address, because the first request has to bundle it
const page = await (await fetch(address)).text();
for (const [, script] of page.matchAll(/<script[^>]* src="([^"]+)"/g)) {
  await (await fetch(new URL(script.replaceAll('&amp;', '&'), address))).text();
}
const forPhones = isOpen ? `, on a phone http://${hostname}:${options.port}` : '';
console.log(`\n  Super Velmora is ready: ${address}${forPhones}\n`);
