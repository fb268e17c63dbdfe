import LottieView, { type AnimationObject } from 'lottie-react-native';

import type { AnimationViewProps } from './types';

const WHOLE = { width: '100%', height: '100%' } as const;

export const AnimationView = ({ animation, ...props }: AnimationViewProps) => (
  <LottieView {...props} source={animation as AnimationObject} resizeMode="cover" style={WHOLE} />
);
