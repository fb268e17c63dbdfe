export const buttonRole = { accessibilityRole: 'button' } as const;
