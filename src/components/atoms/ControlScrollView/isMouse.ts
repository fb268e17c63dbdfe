export const hasMouse = !!globalThis.matchMedia?.('(hover: hover) and (pointer: fine)').matches;

/**
 * Whether the event comes from a mouse, or from a pen on a computer, which moves the pointer as a
 * mouse does. On phones and tablets, a pen scrolls like a finger.
 */
export const isMouse = ({ pointerType }: PointerEvent) =>
  pointerType === 'mouse' || (hasMouse && pointerType === 'pen');
