/** What a script calls to run one of its record's lists. */
export interface ScriptObject {
  fn: { callCallback(name: string, value?: unknown): void };
}

export type CompiledScript = (corvane: ScriptObject) => (args: unknown) => unknown;

// Scripts come with the build and need no wall; this only makes them see the same on all systems.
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

/** The line break behind the text ends a comment in its last line. */
export const compileScript = (text: string) =>
  new Function(
    'corvane',
    ...HIDDEN,
    `function codeComputeFunction(args) {\n  ${text}\n}\nreturn function (args) { return codeComputeFunction(args); };`,
  ) as CompiledScript;
