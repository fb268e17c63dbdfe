import { loadWhenDrawn } from '../loadWhenDrawn';

import type { GalleryProps } from './Gallery';

export const ControlImageViewer = loadWhenDrawn<GalleryProps>(
  async () => (await import('@/lazyCode')).Gallery,
);
