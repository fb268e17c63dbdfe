import type { EntryVar } from '@/definition/types';
import { textOrNothing } from '@/shell/textForms';

import type { Evaluation } from './evaluation';
import { whenAllResolved } from './promises';

interface TagsEntryVar {
  subPath: EntryVar[];
  joiner?: string;
}

export const tagsString = ({ subPath, joiner = '' }: TagsEntryVar, run: Evaluation) =>
  whenAllResolved(subPath.map(run.evaluate), (parts) => parts.map(textOrNothing).join(joiner));

interface TemplateEntryVar {
  /** The text, with placeholders such as "${sucursal}". */
  g: string;
  h?: [name: string, entryVar: EntryVar][];
}

/** Replaces all placeholders in one pass, so that a "${…}" inside a value is left alone. */
export function stringInterpolation({ g, h = [] }: TemplateEntryVar, run: Evaluation) {
  const entryVars = h.map(([, entryVar]) => run.evaluate(entryVar));
  return whenAllResolved(entryVars, (values) => {
    const texts = new Map(h.map(([name], position) => [name, textOrNothing(values[position])]));
    return g.replace(
      /\$\{([^}]*)\}/g,
      (placeholder, name: string) => texts.get(name) ?? placeholder,
    );
  });
}
