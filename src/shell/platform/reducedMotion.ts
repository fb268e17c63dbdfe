import { AccessibilityInfo } from 'react-native';

let isReduced = false;
const note = (value: boolean) => {
  isReduced = value;
};
void AccessibilityInfo.isReduceMotionEnabled().then(note);
AccessibilityInfo.addEventListener('reduceMotionChanged', note);

export const wantsLessMotion = () => isReduced;
