/** The computed style that components take: numbers, percentages and colours as strings. */
export type AtomStyle = Record<string, any>;
