export const inputName = (accessibilityLabel?: string) => ({ accessibilityLabel });
