/** Runs `act` at once: on phones, a field only loses the focus after the press has ended. */
export const afterPress = (act: () => void) => act();
