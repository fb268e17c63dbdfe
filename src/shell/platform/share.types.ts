export interface Shared {
  url: string;
  title: string;
  message: string;
}

/** Rejects if the shopper closes the share sheet, on systems that report it. */
export type OpenShareSheet = (shared: Shared) => Promise<void>;
