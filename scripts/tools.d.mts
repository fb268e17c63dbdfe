/** What files in TypeScript take from `tools.mjs`, which runs before any package is installed. */
export function findChromium(): string;
