import { useLayoutEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { usePageSize } from '@/renderer/style/pageSize';

import type { TransitionRendererProps } from './TransitionRenderer.types';
import { findTransitionMove } from './transitionMoves';
import { computeTransitionSpeed } from './transitionSpeed';

/** Plays a transition when it is first drawn and whenever its type or speed changes. */
export function TransitionRenderer({ transition, style, children }: TransitionRendererProps) {
  const page = usePageSize();
  const { type, speed } = transition ?? {};
  const move = findTransitionMove(type);
  // 0 = in place, 1 = away (moved out or transparent).
  const [position] = useState(() => new Animated.Value(move && !move.isLeaving ? 1 : 0));

  useLayoutEffect(() => {
    const current = findTransitionMove(type);
    if (!current) return undefined;
    position.setValue(current.isLeaving ? 0 : 1);
    const animation = Animated.timing(position, {
      toValue: current.isLeaving ? 1 : 0,
      duration: computeTransitionSpeed(speed),
      easing: Easing.out(Easing.cubic),
      useNativeDriver: true,
    });
    animation.start();
    return () => animation.stop();
  }, [position, speed, type]);

  const { opacity, x = 0, y = 0 } = move?.away ?? {};
  const moved = {
    opacity: opacity === 0 ? Animated.subtract(1, position) : 1,
    transform: [
      { translateX: Animated.multiply(position, x * page.width) },
      { translateY: Animated.multiply(position, y * page.height) },
    ],
  };
  return <Animated.View style={[style, moved]}>{children}</Animated.View>;
}
