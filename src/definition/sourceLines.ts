import { findSourceMap } from 'node:module';
import { relative } from 'node:path';

type Calls = readonly NodeJS.CallSite[];

let isRecording = false;
/** Makes all steps that are created later record the source line that creates them. */
export const recordSourceLines = () => void (isRecording = true);

/** The current call stack, innermost call first. */
export function captureCallStack(): Calls | undefined {
  if (!isRecording) return undefined;
  const { prepareStackTrace } = Error;
  Error.prepareStackTrace = (_, calls) => calls;
  const calls = new Error().stack as unknown as Calls;
  Error.prepareStackTrace = prepareStackTrace;
  return calls;
}

function lineOf(call: NodeJS.CallSite) {
  const [line, column] = [call.getLineNumber() ?? 1, call.getColumnNumber() ?? 1];
  const entry = findSourceMap(call.getFileName() ?? '')?.findEntry(line - 1, column - 1);
  return entry && 'originalLine' in entry ? entry.originalLine + 1 : line;
}

const placeOf = ({ call, file }: { call: NodeJS.CallSite; file: string }) =>
  `src/definition/${file}:${lineOf(call)}`;

/**
 * Returns the source line of a step in `owner`, the file to which the step belongs. If a function
 * in another file creates the step, adds the line in that file.
 */
export function sourceLineOf(calls: Calls = [], owner: string) {
  const files = calls
    .map((call) => ({ call, file: relative(__dirname, call.getFileName() ?? '') }))
    .filter(({ file }) => !file.startsWith('..'));
  const written = files.find(({ file }) => /^(?!services)\w+\//.test(file)) ?? files.at(-1);
  const running = files.find(({ file }) => file === `${owner}.ts`) ?? written;
  if (!written || !running) return `src/definition/${owner}.ts`;
  if (written.file === running.file) return placeOf(running);
  return `${placeOf(running)}, from ${placeOf(written)}`;
}
