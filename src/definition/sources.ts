import { readdirSync } from 'node:fs';
import { join } from 'node:path';

import type { Flow, Sources } from './definition';
import type { PageSource, SideMenuSource } from './pageSource';

const FOLDERS = [
  'account',
  'branches',
  'cards',
  'cart',
  'catalogue',
  'checkout',
  'orders',
  'search',
  'pages',
  'unused',
];
/** They hold processes that all flows call. */
const FILES = ['feedback', 'texts'];

const filesIn = (folder: string) =>
  readdirSync(join(__dirname, folder), { encoding: 'utf8', recursive: true })
    .filter((name) => name.endsWith('.ts') && !name.endsWith('.test.ts'))
    .map((name) => `${folder}/${name.slice(0, -3).replaceAll('\\', '/')}`)
    .sort();

/** All flows and pages; those that cannot be read are told among the faults. */
export async function loadSources(faults: string[]): Promise<Sources> {
  const sources: Sources = { flows: {}, pages: {} };
  for (const file of [...FILES, ...FOLDERS.flatMap(filesIn)])
    try {
      const exported = (await import(join(__dirname, file))) as Flow & {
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
