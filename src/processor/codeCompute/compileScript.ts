/** Passed to scripts as `corvane`, so that they can run the callbacks of their step. */
export interface ScriptObject {
  fn: { callCallback(name: string, value?: unknown): void };
}

export type CompiledScript = (corvane: ScriptObject) => (args: unknown) => unknown;

// Not a sandbox, as scripts ship with the build: hiding these globals only makes scripts behave the
// same on every platform.
const HIDDEN = [
  'console',
  'require',
  'process',
  'global',
  'globalThis',
  'window',
  'self',
  'document',
  'fetch',
  'XMLHttpRequest',
  'alert',
];

/** Adds a newline after `text`, because a `//` comment at its end would hide the closing brace. */
export const compileScript = (text: string) =>
  new Function(
    'corvane',
    ...HIDDEN,
    `function codeComputeFunction(args) {\n  ${text}\n}\nreturn function (args) { return codeComputeFunction(args); };`,
  ) as CompiledScript;
