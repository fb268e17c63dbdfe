interface Lockable {
  lock?: (orientation: string) => Promise<void>;
  unlock?: () => void;
}

/** Some browsers cannot lock the orientation, and the others only do so in full screen. */
const orientation = () => screen.orientation as Lockable | undefined;

export const lockPortrait = () =>
  void orientation()
    ?.lock?.('portrait-primary')
    .catch(() => {});
export const allowRotation = () => orientation()?.unlock?.();
