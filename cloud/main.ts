import { rmSync } from 'node:fs';
import { join } from 'node:path';

import { startCloud } from './server';

const stateFolder = join(__dirname, 'state');
if (process.argv.includes('--reset')) rmSync(stateFolder, { recursive: true, force: true });

async function main() {
  const cloud = await startCloud({
    port: Number(process.env.CLOUD_PORT ?? 4400),
    host: process.env.CLOUD_HOST,
    webFolder: process.env.CLOUD_WEB,
    stateFolder,
  });
  console.log(cloud.url);
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void cloud.close().then(() => process.exit(0)));
  }
}

main().catch((error: Error) => {
  console.error(`The local cloud did not start: ${error.message}`);
  process.exitCode = 1;
});
