import { loadWhenDrawn } from '../loadWhenDrawn';

import type { ControlPickerProps } from './ControlPicker';

export const ControlPicker = loadWhenDrawn<ControlPickerProps>(
  async () => (await import('@/lazyCode')).ControlPicker,
);
