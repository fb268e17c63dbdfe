/**
 * What the definition still lacks. The check tells of references to these without failing the
 * build. Whoever finishes one takes its name away; an empty list makes the check strict.
 */
export const unbuilt = {
  flows: [] as string[],
  pages: false,
};
