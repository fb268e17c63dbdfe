import type { KeyboardEvent } from 'react';

import type { SliderProps } from './DeviceSlider';

const DIRECTIONS = new Map([
  ['ArrowRight', 1],
  ['ArrowUp', 1],
  ['ArrowLeft', -1],
  ['ArrowDown', -1],
]);

/** Avoids sums such as 0.30000000000000004 for steps of 0.1. */
const round = (value: number) => Number(value.toFixed(8));

/** Adds keyboard and screen reader support, which the library's slider lacks in browsers. */
export const arrowKeys = ({ value = 0, min = 0, max = 1, step, onValueChanged }: SliderProps) => ({
  tabIndex: 0 as const,
  'aria-valuenow': value,
  'aria-valuemin': min,
  'aria-valuemax': max,
  onKeyDown(event: KeyboardEvent) {
    const direction = DIRECTIONS.get(event.key);
    if (!direction) return;
    event.preventDefault(); // otherwise the page would scroll
    const next = round(value + direction * (step || (max - min) / 10));
    onValueChanged?.(Math.min(max, Math.max(min, next)));
  },
});
