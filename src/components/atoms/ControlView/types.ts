/** A React Native style, as opposed to a style in the format of the app definition. */
export type AtomStyle = Record<string, any>;
