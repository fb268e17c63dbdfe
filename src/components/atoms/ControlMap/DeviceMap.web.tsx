import { loadWhenDrawn } from '../loadWhenDrawn';

import type { DeviceMapProps } from './types';

export const DeviceMap = loadWhenDrawn<DeviceMapProps>(
  async () => (await import('./leaflet/LeafletMap')).LeafletMap,
);
