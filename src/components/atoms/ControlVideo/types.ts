export interface VideoPlayerProps {
  source: string;
  paused?: boolean;
  muted?: boolean;
  /** Whether the video goes on playing while the app is in the background. */
  play?: boolean;
  showControls?: boolean;
  loopEnabled?: boolean;
  volume?: number;
  onError?: (error: unknown) => void;
}
