import { Linter } from 'eslint';

import { createScriptCache } from '@/processor/codeCompute/scriptCache';

import type { EntryVar, FunctionRecord } from '../types';

import { outcomesOf } from './names';

const namesIn = (text: string, pattern: RegExp) =>
  [...text.matchAll(pattern)].map(([, name = '']) => name);

/** The names of callbacks that a script passes to `callCallback`. */
const chosenIn = (code: string) =>
  namesIn(code, /callCallback\(([^,)]*)/g).flatMap((choice) => namesIn(choice, /'([^']+)'/g));

/** The inputs that a script reads, by `args.name` or by `const { name } = args;`. */
const takenIn = (code: string) => [
  ...namesIn(code, /\bargs\.(\w+)/g),
  ...namesIn(code, /\{(.*)\} = args;/g).flatMap((names) => namesIn(names, /(?:^|,)\s*(\w+)/g)),
];

const linter = new Linter();
const globals = { args: 'readonly', corvane: 'readonly' } as const;

/** Reports undefined names. Otherwise they would only fail when a shopper gets to that line. */
const unknownIn = (code: string) =>
  linter
    .verify(`(() => {\n${code}\n})();`, {
      languageOptions: { ecmaVersion: 2020, sourceType: 'script', globals },
      rules: { 'no-undef': 'error' },
    })
    .map(({ message, line }) => `line ${line - 1} of the script: ${message}`);

const compile = createScriptCache();

export function scriptFaults(record: FunctionRecord): string[] {
  if (record.function !== 'l') return [];
  const { O: script, P: values } = record.entryVars ?? {};
  const code = String(script?.value);
  try {
    compile(code);
  } catch (error) {
    return [`the script cannot run: ${String(error)}`];
  }
  const callbacks = outcomesOf(record);
  const given = ((values?.i ?? []) as [EntryVar][]).map(([name]) => String(name.value));
  const without = (names: readonly string[], known: readonly string[]) =>
    [...new Set(names)].filter((name) => !known.includes(name));
  return [
    ...unknownIn(code),
    ...without(chosenIn(code), callbacks).map(
      (name) => `the script runs an unknown callback "${name}"`,
    ),
    ...callbacks
      .filter((name) => !code.includes(`'${name}'`))
      .map((name) => `the script never runs the callback "${name}"`),
    ...without(takenIn(code), given).map((name) => `the script lacks the input "${name}"`),
    ...without(given, takenIn(code)).map((name) => `the script does not use the input "${name}"`),
  ];
}
