/** The listener that came last is asked first; the first that answers true has taken the press. */
export type AddBackListener = (listener: () => boolean | null | undefined) => {
  remove(): void;
};
