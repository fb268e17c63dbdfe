export interface AnimationViewProps {
  animation: object;
  loop?: boolean;
  autoPlay?: boolean;
  speed?: number;
}
