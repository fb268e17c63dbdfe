interface Lockable {
  lock?: (orientation: string) => Promise<void>;
  unlock?: () => void;
}

/** Some browsers lack `lock`, and the others only lock the orientation in full screen. */
const orientation = () => screen.orientation as Lockable | undefined;

export const lockPortrait = () =>
  void orientation()
    ?.lock?.('portrait-primary')
    .catch(() => {});
export const allowRotation = () => orientation()?.unlock?.();
