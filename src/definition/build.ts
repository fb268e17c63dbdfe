/**
 * Writes the app definition and checks it: `npm run definition`. With names of files, such as
 * `account/logIn pages/signIn`, it only reports mistakes in these files. With ids of steps, such as
 * `func_…`, it prints where these steps are written.
 */
import { mkdirSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { check } from './check';
import { buildDefinition } from './definition';
import { packDefinition } from './packing';
import { recordSourceLines, sourceLineOf } from './sourceLines';
import { loadSources } from './sources';
import { sortKeys } from './writer';

const WRITTEN = join(__dirname, '../../generated');

/** Writes to a temporary file first, so that a running bundler never reads half a file. */
function write(name: string, content: unknown) {
  mkdirSync(WRITTEN, { recursive: true });
  rmSync(join(__dirname, name), { force: true }); // deletes the file that older versions wrote
  const file = join(WRITTEN, name);
  writeFileSync(`${file}.${process.pid}`, JSON.stringify(content));
  renameSync(`${file}.${process.pid}`, file);
}

/** Shortens a long path of nested steps in the middle. */
const shorten = (place: string) =>
  place.replace(/^(\w+\/\w+\b(?: \w+\b)?).{40,}?((?:\/[^/]+){1,3})$/, '$1 …$2');

interface Outcome {
  files: readonly string[];
  faults: string[];
  places: ReadonlyMap<string, string>;
  lines: Record<string, string>;
}

/**
 * Prints the mistakes and returns their number. If `asked` contains file names, only mistakes in
 * these files count. If it contains ids of steps, prints where they are written, too.
 */
function report(asked: readonly string[], { files, faults, places, lines }: Outcome) {
  const askedSteps = asked.filter((name) => lines[name]);
  const askedFiles = asked.filter((name) => !lines[name]);
  for (const id of askedSteps) console.error(`${lines[id]}  ${places.get(id)}`);
  for (const name of askedFiles)
    if (!files.some((file) => file.startsWith(name)))
      faults.push(`${name}: no file and no step has this name`);

  const lineAt = new Map([...places].map(([id, place]) => [place, lines[id]]));
  const isAsked = (fault: string) =>
    askedFiles.length === 0 || askedFiles.some((file) => fault.startsWith(file));
  const messages = new Map<string, string>();
  for (const fault of faults.filter(isAsked)) {
    const place = fault.slice(0, fault.indexOf(': '));
    const line = lineAt.get(place);
    const message = fault.slice(place.length) + (line ? ` (${line})` : '');
    // reports a mistake in a line only once, even if several pages run this line
    messages.set(line ? message : fault, shorten(place) + message);
  }
  messages.forEach((text) => console.error(text));
  return messages.size;
}

async function run(asked: string[]) {
  recordSourceLines();
  const { sources, unread } = await loadSources();
  const { definition, kept, places, steps, faults } = buildDefinition(sources);
  const files = Object.keys(sources.flows);
  // the place of a step starts with the name of its file, except for steps of the side menu
  const ownerOf = (place = '') =>
    files.find((file) => new RegExp(`^${file}\\b`).test(place)) ?? 'pages/sideMenu';
  const lines = Object.fromEntries(
    [...steps].map(([id, { calls }]) => [id, sourceLineOf(calls, ownerOf(places.get(id)))]),
  );
  const written = sortKeys(definition);
  // deletes `settings.json` first and writes it last: if this build is interrupted, the file is
  // missing, and the next start builds again
  rmSync(join(WRITTEN, 'settings.json'), { force: true });
  write('buildOrders.json', written);
  write('packed.json', packDefinition(written));
  write('sourceLines.json', lines);
  const { credentials, ...settings } = JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || '{}');
  write('settings.json', settings);

  if (unread.length > 0) {
    // skips the check, which would also report all steps that refer to the broken files
    unread.forEach((fault) => console.error(fault));
    process.exitCode = 1;
    return;
  }
  faults.push(...check(definition, places, kept));
  const reported = report(asked, { files, faults, places, lines });
  const count = Object.keys(definition.functions ?? {}).length;
  console.error(`${count} records, ${reported} faults`);
  process.exitCode = reported > 0 ? 1 : 0;
}

void run(process.argv.slice(2));
