export interface Shared {
  url: string;
  title: string;
  message: string;
}

/** Fails when the shopper closes the share sheet, where the system tells. */
export type OpenShareSheet = (shared: Shared) => Promise<void>;
