import { render } from '@testing-library/react-native';
import { AccessibilityInfo, Animated } from 'react-native';

import { TransitionRenderer } from '@/renderer/routing/TransitionRenderer';
import { executeTransition } from '@/renderer/routing/transitionSpeed';

test('pages change without animation if the phone is set to reduce motion', () => {
  const timing = jest.spyOn(Animated, 'timing');
  const listeners = jest.mocked(AccessibilityInfo.addEventListener).mock.calls as unknown as [
    event: string,
    note: (isReduced: boolean) => void,
  ][];
  const slide = (speed: string) => {
    render(<TransitionRenderer transition={{ type: 'SlideTop', speed }} />);
    return timing.mock.lastCall?.[1].duration;
  };
  expect(slide('Slow')).toBe(800);
  Object.fromEntries(listeners).reduceMotionChanged!(true);
  expect(slide('Slow')).toBe(0);
  const timer = jest.spyOn(globalThis, 'setTimeout');
  void executeTransition('Slow'); // "back" waits for this before it removes the page
  expect(timer.mock.lastCall?.[1]).toBe(0);
});
