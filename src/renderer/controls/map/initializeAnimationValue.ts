import type { Animated } from 'react-native';

type Toolkit = Pick<typeof Animated, 'Value' | 'timing'>;

const LIFT = -30;
const MOVE_TIME = 150;
const REST_TIME = 300;

/** Returns undefined where animations are not available. */
function animatedGetValueWithTry<Value>(build: () => Value): Value | undefined {
  try {
    return build();
  } catch {
    return undefined;
  }
}

/** Lifts the pin while the map moves, and drops it shortly after the last `reportChanging` call. */
export function initializeAnimationValue(toolkit: Toolkit) {
  const value = animatedGetValueWithTry(() => new toolkit.Value(0));
  if (!value) return undefined;
  const moveTo = (toValue: number) =>
    toolkit.timing(value, { toValue, duration: MOVE_TIME, useNativeDriver: false }).start();
  let isLifted = false;
  let rest: ReturnType<typeof setTimeout> | undefined;
  const reportChanging = () => {
    clearTimeout(rest);
    if (!isLifted) moveTo(LIFT);
    isLifted = true;
    rest = setTimeout(() => {
      isLifted = false;
      moveTo(0);
    }, REST_TIME);
  };
  return { value, reportChanging };
}
