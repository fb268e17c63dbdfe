import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import { ModuleKind, ScriptTarget, transpileModule } from 'typescript';

import type { Step, Steps, Value } from './dsl';
import { runScript } from './steps';

/**
 * Targets ES2020, because phones run the code unchanged. Removes comments, because scripts have a
 * maximum length.
 */
const compilerOptions = {
  target: ScriptTarget.ES2020,
  module: ModuleKind.ESNext,
  removeComments: true,
};

/** Returns the code of all functions in `….script.ts` files by name, without types. */
function readFunctions() {
  const functions = new Map<string, string>();
  const files = readdirSync(__dirname, { encoding: 'utf8', recursive: true });
  for (const file of files.filter((name) => name.endsWith('.script.ts')).sort()) {
    const source = readFileSync(join(__dirname, file), 'utf8');
    const { outputText } = transpileModule(source, { compilerOptions });
    for (const statement of outputText.split(/^(?=\w)/m)) {
      const text = statement.replace(/^export /, '');
      const name = /^(?:const|function) (\w+)/.exec(text)?.[1];
      if (!name) continue;
      if (functions.has(name)) throw new Error(`${file}: another script has a "${name}", too`);
      functions.set(name, text);
    }
  }
  return functions;
}
let functions: ReturnType<typeof readFunctions> | undefined;

/** Returns the code of a function, preceded by the code of all functions that it uses. */
function textOf(name: string, written = new Set<string>()): string {
  functions ??= readFunctions();
  const text = functions.get(name);
  if (!text || written.has(name)) return '';
  written.add(name);
  const used = text.match(/\w+/g) ?? [];
  return used.map((other) => textOf(other, written)).join('') + text;
}

/** The name of the callback to run, and the value that it gets. */
type Ending<List extends string> = readonly [list: List, value?: unknown];
type Values<Args> = { [Name in keyof Args]: Value };

/**
 * Runs a function from a `….script.ts` file with `args`. The function returns a value or, if there
 * are `callbacks`, the name of the callback to run and the value for it. Its code is read from the
 * file, because `code.toString()` would return a compiled version.
 */
export function runCode<Args extends object>(
  code: (args: Args) => unknown,
  args: Values<Args>,
): Step;
export function runCode<Args extends object, List extends string>(
  code: (args: Args) => Ending<List>,
  args: Values<Args>,
  callbacks: Record<List, Steps>,
): Step;
export function runCode(
  { name }: { name: string },
  args: Record<string, Value>,
  callbacks?: Record<string, Steps>,
) {
  const text = textOf(name);
  if (!text) throw new Error(`"${name}" is no function of a .script.ts file`);
  const taken = `{ ${Object.keys(args).join(', ')} }`;
  const run = `${name}(${taken})`;
  const end = callbacks ? `corvane.fn.callCallback(...${run});` : `return ${run};`;
  return runScript(`${text}const ${taken} = args;\n${end}`, args, callbacks);
}
