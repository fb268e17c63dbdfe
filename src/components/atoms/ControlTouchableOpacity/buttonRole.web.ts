/** Set by hand: `accessibilityRole` would render a <button>, but cards contain further buttons. */
export const buttonRole = {
  ref: (node: unknown) => (node as HTMLElement | null)?.setAttribute('role', 'button'),
};
