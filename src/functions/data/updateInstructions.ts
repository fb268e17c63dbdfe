import { textOf } from '@/shell/textForms';
import { getDbPathFromArrayOfValues, valueIsArray } from '@/shell/values';

/** Combines instructions of the form [...path, value] into one update. Later ones win. */
export function joinUpdateInstructions(instructions: readonly unknown[]) {
  const updates: Record<string, unknown> = {};
  const wrongPaths: string[] = [];
  for (const instruction of instructions) {
    if (!valueIsArray(instruction)) {
      throw new Error(`Invalid updateInstruction ${textOf(instruction)}`);
    }
    const segments = instruction.slice(0, -1);
    try {
      updates[getDbPathFromArrayOfValues(segments)] = instruction.at(-1);
    } catch {
      wrongPaths.push(`/${segments.map(textOf).join('/')}`);
    }
  }
  return { updates, wrongPaths };
}
