/** The app's own colours, so that pictures and pages match. */
export const green = '#0A5F3F';
export const deepGreen = '#095437';
export const paleGreen = '#EBF2F0';
export const amber = '#F09A1A';
export const ink = '#1D2421';
export const softInk = '#3F4542';
export const white = '#FFFFFF';
