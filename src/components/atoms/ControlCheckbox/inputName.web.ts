/** The library would name the box around the browser's own input. */
export const inputName = (label = '') => ({
  ref: (node: unknown) =>
    (node as HTMLElement | null)?.querySelector('input')?.setAttribute('aria-label', label),
});
