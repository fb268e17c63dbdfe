import { loadWhenDrawn } from '../loadWhenDrawn';

import type { GraphicProps } from './types';

export const ControlGraphic = loadWhenDrawn<GraphicProps>(
  async () => (await import('./Charts')).Charts,
);
