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
/** Files with processes that all flows call. */
const FILES = ['feedback', 'texts'];

const filesIn = (folder: string) =>
  readdirSync(join(__dirname, folder), { encoding: 'utf8', recursive: true })
    .filter((name) => name.endsWith('.ts') && !name.endsWith('.test.ts'))
    .map((name) => `${folder}/${name.slice(0, -3).replaceAll('\\', '/')}`)
    .sort();

const LINE = /src\/definition\/[\w/]+\.ts:\d+/g;
const IN_FLOW = /definition\/\w+\//;

/**
 * Describes an error by the line that causes it. All files that fail because they import the
 * broken file get the same text, so that the error is reported only once.
 */
function readingFault(file: string, error: unknown) {
  const { message, stack = '' } = error instanceof Error ? error : new Error(String(error));
  const lines = stack.match(LINE) ?? [];
  const line = lines.find((place) => IN_FLOW.test(place)) ?? lines[0] ?? file;
  return `${line}: ${message.split('ERROR: ').at(-1)}`;
}

/** Loads all flows and pages. `unread` contains the errors of files that cannot be loaded. */
export async function loadSources() {
  const sources: Sources = { flows: {}, pages: {} };
  const unread = new Set<string>();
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
      unread.add(readingFault(file, error));
    }
  return { sources, unread: [...unread] };
}
