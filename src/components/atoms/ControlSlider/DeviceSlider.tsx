import Slider from '@react-native-community/slider';
import { useMemo } from 'react';

import type { AtomStyle } from '../ControlView/viewStyle';

import { arrowKeys } from './arrowKeys';
import { buildDebouncedFunction } from './debounce';

export interface SliderProps {
  accessibilityLabel?: string;
  value?: number;
  style?: AtomStyle;
  min?: number;
  max?: number;
  step?: number;
  thumbColor?: string;
  selectionColor?: string;
  blankColor?: string;
  onValueChanged?: (value: number) => void;
}

const WAIT = 100;

export function DeviceSlider(props: SliderProps) {
  const { onValueChanged } = props;
  const report = useMemo(
    () => buildDebouncedFunction(WAIT, (value: number) => onValueChanged?.(value)),
    [onValueChanged],
  );
  return (
    <Slider
      {...arrowKeys(props)}
      accessibilityLabel={props.accessibilityLabel}
      value={props.value}
      style={props.style}
      minimumValue={props.min}
      maximumValue={props.max}
      step={props.step}
      thumbTintColor={props.thumbColor}
      minimumTrackTintColor={props.selectionColor}
      maximumTrackTintColor={props.blankColor}
      onValueChange={report}
    />
  );
}
