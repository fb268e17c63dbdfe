/** Asked by property, the toolkit draws a <button>, which may hold no further one: cards do. */
export const buttonRole = {
  ref: (node: unknown) => (node as HTMLElement | null)?.setAttribute('role', 'button'),
};
