/** What components draw with: plain numbers, percentages and colour texts. */
export type AtomStyle = Record<string, any>;
