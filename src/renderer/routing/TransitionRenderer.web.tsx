import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';

import type { TransitionRendererProps } from './TransitionRenderer.types';
import { findTransitionMove, type Away } from './transitionMoves';
import { computeTransitionSpeed } from './transitionSpeed';

const frame = ({ opacity, x, y }: Away) => ({
  opacity: opacity ?? 1,
  transform: `translate(${(x ?? 0) * 100}%, ${(y ?? 0) * 100}%)`,
});

/** Uses the browser's own animations, which stay smooth while the content of the page loads. */
export function TransitionRenderer({ transition, style, children }: TransitionRendererProps) {
  const box = useRef<View>(null);
  const { type, speed } = transition ?? {};

  useLayoutEffect(() => {
    const move = findTransitionMove(type);
    const node = box.current as unknown as HTMLElement | null;
    if (!move || !node?.animate) return undefined;
    const frames = [frame(move.away), frame({})];
    const animation = node.animate(move.isLeaving ? frames.reverse() : frames, {
      duration: computeTransitionSpeed(speed),
      easing: 'cubic-bezier(0.2, 0.7, 0.3, 1)',
      // After sliding or fading out, the view stays invisible until it is unmounted.
      fill: move.isLeaving ? 'forwards' : 'none',
    });
    return () => animation.cancel();
  }, [speed, type]);

  return (
    <View ref={box} style={style}>
      {children}
    </View>
  );
}
