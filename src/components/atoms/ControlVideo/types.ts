export interface VideoPlayerProps {
  source: string;
  paused?: boolean;
  muted?: boolean;
  /** Keeps playing while the app is in the background. */
  play?: boolean;
  showControls?: boolean;
  loopEnabled?: boolean;
  volume?: number;
  onError?: (error: unknown) => void;
}
