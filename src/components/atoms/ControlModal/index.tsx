import { loadWhenDrawn } from '../loadWhenDrawn';

import type { ControlModalProps } from './ControlModal';

export const ControlModal = loadWhenDrawn<ControlModalProps>(
  async () => (await import('@/lazyCode')).ControlModal,
);
