/**
 * Writes the app definition and checks it: `npm run definition`.
 * With names of files, such as `account/logIn pages/signIn`, it tells only what is wrong there.
 */
import { mkdirSync, readdirSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

import { check } from './check';
import { buildDefinition, type Flow, type Sources } from './definition';
import { packDefinition } from './packing';
import type { PageSource, SideMenuSource } from './pageSource';
import type { BuildOrders } from './types';
import { sorted } from './writer';

const FLOW_FOLDERS = [
  'account',
  'branches',
  'cards',
  'cart',
  'catalogue',
  'checkout',
  'handlers',
  'orders',
  'search',
];

const WRITTEN = join(__dirname, '../../generated');

/** A reader beside us never sees half a file. */
function write(name: string, content: unknown) {
  mkdirSync(WRITTEN, { recursive: true });
  rmSync(join(__dirname, name), { force: true }); // where it lay before
  const file = join(WRITTEN, name);
  writeFileSync(`${file}.${process.pid}`, JSON.stringify(content));
  renameSync(`${file}.${process.pid}`, file);
}

const filesIn = (folder: string) =>
  readdirSync(join(__dirname, folder), { withFileTypes: true })
    .filter(({ name }) => name.endsWith('.ts') && !name.endsWith('.test.ts'))
    .map(({ name }) => `${folder}/${name.slice(0, -3)}`)
    .sort();

async function load(faults: string[]): Promise<Sources> {
  const sources: Sources = { flows: {}, pages: {} };
  for (const file of [...FLOW_FOLDERS, 'pages'].flatMap(filesIn))
    try {
      const exported = (await import(pathToFileURL(join(__dirname, `${file}.ts`)).href)) as Flow & {
        page?: PageSource;
        sideMenu?: SideMenuSource;
      };
      sources.flows[file] = exported;
      if (exported.page) sources.pages[file] = exported.page;
      if (exported.sideMenu) sources.sideMenu = exported.sideMenu;
    } catch (error) {
      faults.push(`${file}: ${error instanceof Error ? error.message : String(error)}`);
    }
  return sources;
}

/** Long ways through a flow are cut in their middle. */
const shorten = (line: string) =>
  line.replace(/^(\w+\/\w+(?: \w+)?)\S{40,}?((?:\/[^/\s]+){3}:)/, '$1 …$2');

async function run(only: string[]) {
  const unread: string[] = [];
  const { definition, places, faults } = buildDefinition(await load(unread));
  const written = sorted(definition) as BuildOrders;
  write('buildOrders.json', written);
  write('packed.json', packDefinition(written));

  faults.push(...unread, ...check(definition, places));
  const mine = (line: string) => only.length === 0 || only.some((file) => line.startsWith(file));
  for (const line of faults.filter(mine)) console.error(shorten(line));
  const count = Object.keys(definition.functions ?? {}).length;
  console.error(`${count} records, ${faults.length} faults`);
  process.exitCode = faults.some(mine) ? 1 : 0;
}

void run(process.argv.slice(2));
