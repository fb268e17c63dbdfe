/** When the shopper goes back, calls the listeners from the newest on until one returns true. */
export type AddBackListener = (listener: () => boolean | null | undefined) => {
  remove(): void;
};
