import { useCallback, useEffect, useRef } from 'react';

import type { ColorSpec, Slider } from '@/definition/controlRecords';
import { useAppGetColorFromSpecification } from '@/renderer/style/styleHooks';
import { getNumberFromUnknownOrDefault } from '@/shell/values';

import { useChosenValue, useSimpleControl } from './useSimpleControl';

const main: ColorSpec = { type: 'palette', value: { base: 'primary', shade: 500 } };
const quiet: ColorSpec = { type: 'palette', value: { base: 'black', shade: 200 } };

export function SliderRenderer({ slider }: { slider: Slider }) {
  const { Render, callbacks, style } = useSimpleControl(slider);
  const choose = useChosenValue(slider, callbacks);
  // Keeps the same handler, because the slider debounces the calls of each handler separately.
  const latest = useRef(choose);
  useEffect(() => {
    latest.current = choose;
  });
  const onValueChanged = useCallback((value: number) => latest.current(value), []);
  const getColor = useAppGetColorFromSpecification();
  const min = getNumberFromUnknownOrDefault(slider.min, 0);
  return (
    <Render.Slider
      accessibilityLabel={slider.label}
      style={style}
      value={getNumberFromUnknownOrDefault(slider.value, min)}
      min={min}
      max={Math.max(min, getNumberFromUnknownOrDefault(slider.max, 100))}
      step={getNumberFromUnknownOrDefault(slider.step, 1)}
      thumbColor={getColor(slider.thumbColor ?? main)}
      selectionColor={getColor(slider.selectionColor ?? main)}
      blankColor={getColor(slider.blankColor ?? quiet)}
      onValueChanged={onValueChanged}
    />
  );
}
