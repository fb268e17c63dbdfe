import type { SliderProps } from './DeviceSlider';

/** Phones' own sliders answer whatever their owners use. */
export const arrowKeys = (_slider: SliderProps) => ({});
