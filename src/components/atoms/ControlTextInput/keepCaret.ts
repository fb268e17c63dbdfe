/** Nothing to do on phones, which place the caret themselves when a text is rewritten. */
export function keepCaret(_input: unknown, _typed: string) {}
