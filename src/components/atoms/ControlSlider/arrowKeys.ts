import type { SliderProps } from './DeviceSlider';

/** Nothing to add on phones, whose sliders are accessible by themselves. */
export const arrowKeys = (_slider: SliderProps) => ({});
