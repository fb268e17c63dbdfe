/**
 * Writes the app definition and checks it: `npm run definition`.
 * With names of files, such as `account/logIn pages/signIn`, it tells only what is wrong there,
 * with ids, such as `func_…`, where those records are written.
 */
import { mkdirSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { check } from './check';
import { buildDefinition } from './definition';
import { packDefinition } from './packing';
import { noteSourceLines, sourceLineOf } from './sourceLines';
import { loadSources } from './sources';
import type { BuildOrders } from './types';
import { sorted } from './writer';

const WRITTEN = join(__dirname, '../../generated');

/** A reader beside us never sees half a file. */
function write(name: string, content: unknown) {
  mkdirSync(WRITTEN, { recursive: true });
  rmSync(join(__dirname, name), { force: true }); // where it lay before
  const file = join(WRITTEN, name);
  writeFileSync(`${file}.${process.pid}`, JSON.stringify(content));
  renameSync(`${file}.${process.pid}`, file);
}

/** Long ways through a flow are cut in their middle. */
const shorten = (line: string) =>
  line.replace(/^(\w+\/\w+(?: \w+)?)\S{40,}?((?:\/[^/\s]+){3}:)/, '$1 …$2');

interface Outcome {
  files: readonly string[];
  faults: string[];
  places: ReadonlyMap<string, string>;
  lines: Record<string, string>;
}

/** Tells what is wrong, all of it or what was asked for, and where steps are written. */
function tell(asked: readonly string[], { files, faults, places, lines }: Outcome) {
  const only = asked.filter((name) => !lines[name]);
  for (const name of only)
    if (!files.some((file) => file.startsWith(name)))
      faults.push(`${name}: no file and no step has this name`);
  for (const id of asked.filter((name) => lines[name]))
    console.error(`${lines[id]}  ${places.get(id)}`);

  const lineAt = new Map([...places].map(([id, place]) => [place, lines[id]]));
  const mine = (fault: string) => only.length === 0 || only.some((file) => fault.startsWith(file));
  for (const fault of faults.filter(mine)) {
    const line = lineAt.get(fault.slice(0, fault.indexOf(': ')));
    console.error(shorten(fault) + (line ? ` (${line})` : ''));
  }
  return faults.some(mine);
}

async function run(asked: string[]) {
  noteSourceLines();
  const { sources, unread } = await loadSources();
  const { definition, kept, places, steps, faults } = buildDefinition(sources);
  const files = Object.keys(sources.flows);
  const ownerOf = (place = '') =>
    files.find((file) => new RegExp(`^${file}\\b`).test(place)) ?? 'pages/sideMenu';
  const lines = Object.fromEntries(
    [...steps].map(([id, { calls }]) => [id, sourceLineOf(calls, ownerOf(places.get(id)))]),
  );
  const written = sorted(definition) as BuildOrders;
  write('buildOrders.json', written);
  write('packed.json', packDefinition(written));
  write('sourceLines.json', lines);

  if (unread.length > 0) {
    // whatever leans on these files would look wrong, too
    unread.forEach((fault) => console.error(fault));
    process.exitCode = 1;
    return;
  }
  faults.push(...check(definition, places, kept));
  const isFaulty = tell(asked, { files, faults, places, lines });
  const count = Object.keys(definition.functions ?? {}).length;
  console.error(`${count} records, ${faults.length} faults`);
  process.exitCode = isFaulty ? 1 : 0;
}

void run(process.argv.slice(2));
