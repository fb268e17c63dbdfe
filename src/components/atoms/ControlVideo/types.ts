export interface VideoPlayerProps {
  source: string;
  paused?: boolean;
  muted?: boolean;
  /** Goes on while the app is not in front. */
  play?: boolean;
  showControls?: boolean;
  loopEnabled?: boolean;
  volume?: number;
  onError?: (error: unknown) => void;
}
