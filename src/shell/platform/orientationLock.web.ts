interface Lockable {
  lock?: (orientation: string) => Promise<void>;
  unlock?: () => void;
}

/** `lock` is missing in some browsers. In the others it rejects unless the page is full screen. */
const orientation = () => screen.orientation as Lockable | undefined;

export const lockPortrait = () =>
  void orientation()
    ?.lock?.('portrait-primary')
    .catch(() => {});
export const allowRotation = () => orientation()?.unlock?.();
