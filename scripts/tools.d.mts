/** Types of `tools.mjs`, which is JavaScript because it runs before any package is installed. */
export function findChromium(): string;
