/** A finger holds no button once it is lifted. */
export const releasePressedButton = () => {};
