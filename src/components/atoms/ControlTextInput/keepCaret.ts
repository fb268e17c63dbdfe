/** Phones move the caret themselves when a text is rewritten. */
export function keepCaret(_input: unknown, _typed: string) {}
