import { caretAfter } from './caretAfter';

/** Restores the caret after an input mask has rewritten the text: browsers move it to the end. */
export function keepCaret(input: unknown, typed: string) {
  const node = input as HTMLInputElement | null;
  const caret = node?.selectionStart;
  // Some inputs, such as those for e-mail addresses, have no `selectionStart`.
  if (!node || caret == null || caret === typed.length) return;
  queueMicrotask(() => {
    if (node.value === typed) return;
    const place = caretAfter(typed.slice(0, caret), node.value);
    node.setSelectionRange(place, place);
  });
}
