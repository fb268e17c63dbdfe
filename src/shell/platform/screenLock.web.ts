interface Lockable {
  lock?: (orientation: string) => Promise<void>;
  unlock?: () => void;
}

/** Some browsers have no lock, and none gives it outside of full screen: the page simply turns. */
const orientation = () => screen.orientation as Lockable | undefined;

export const keepUpright = () =>
  void orientation()
    ?.lock?.('portrait-primary')
    .catch(() => {});
export const letTurn = () => orientation()?.unlock?.();
