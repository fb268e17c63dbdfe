import { caretAfter } from './caretAfter';

/** Browsers put the caret at the end of a text that a mask has rewritten. */
export function keepCaret(input: unknown, typed: string) {
  const node = input as HTMLInputElement | null;
  const caret = node?.selectionStart;
  // Addresses and the like have no caret that could be read or set.
  if (!node || caret == null || caret === typed.length) return;
  queueMicrotask(() => {
    if (node.value === typed) return;
    const place = caretAfter(typed.slice(0, caret), node.value);
    node.setSelectionRange(place, place);
  });
}
