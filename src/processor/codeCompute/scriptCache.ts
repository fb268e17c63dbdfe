import { MAX_CHARACTERS_PER_CODE_COMPUTE } from '@/processor/definitionKeys';
import { valueIsString } from '@/shell/values';

import { compileScript, type CompiledScript } from './compileScript';

/** Fragments that no script may contain, each with its name in the error message. */
const BANNED = [
  ['console.', 'console.*'],
  ['require(', 'require('],
  ['import', 'import'],
  ['export', 'export'],
  ['process.', 'process.*'],
  ['global.', 'global.*'],
  ['window.', 'window.*'],
  ['document.', 'document.*'],
  ['fetch(', 'fetch('],
  ['XMLHttpRequest', 'XMLHttpRequest'],
  ['alert(', 'alert('],
  ['await ', 'await'],
  ['async ', 'async'],
] as const;

function checkScript(text: string) {
  const banned = BANNED.find(([fragment]) => text.includes(fragment));
  if (banned) throw new Error(`Validation: Code cannot contain ${banned[1]}`);
  if (text.length > MAX_CHARACTERS_PER_CODE_COMPUTE) {
    const limit = MAX_CHARACTERS_PER_CODE_COMPUTE;
    throw new Error(`Validation: Code cannot be longer than ${limit} characters`);
  }
}

/** Checks and compiles each distinct script once, even if several records contain it. */
export function createScriptCache() {
  const compiled = new Map<string, CompiledScript>();
  return function getFunctionFromCache(text: unknown): CompiledScript {
    if (!valueIsString(text)) throw new Error('Validation: Code is not a string');
    const known = compiled.get(text);
    if (known) return known;
    checkScript(text);
    const script = compileScript(text);
    compiled.set(text, script);
    return script;
  };
}
