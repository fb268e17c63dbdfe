/** Phones hand a press to its target before the focus changes. */
export const afterPress = (act: () => void) => act();
