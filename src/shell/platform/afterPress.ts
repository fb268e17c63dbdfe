/** Runs `act` at once. Only browsers have to wait until a press has ended. */
export const afterPress = (act: () => void) => act();
