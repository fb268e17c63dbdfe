import { loadWhenDrawn } from '../loadWhenDrawn';

import type { PolyLineProps } from './PolyLine';

export const ControlMapPolyLine = loadWhenDrawn<PolyLineProps>(
  async () => (await import('@/lazyCode')).PolyLine,
);
