/**
 * Sets the role by hand, because `accessibilityRole` would render a <button>. That element must not
 * contain other buttons, but pressable cards do.
 */
export const buttonRole = {
  ref: (node: unknown) => (node as HTMLElement | null)?.setAttribute('role', 'button'),
};
