/** Runs `act` at once: on phones a press reaches its target before the focus changes. */
export const afterPress = (act: () => void) => act();
