import { loadWhenDrawn } from '../loadWhenDrawn';

import type { SliderProps } from './DeviceSlider';

export const ControlSlider = loadWhenDrawn<SliderProps>(
  async () => (await import('@/lazyCode')).DeviceSlider,
);
