import { map as makeMap, type Map as LeafletMap } from 'leaflet';
import { useEffect, useState } from 'react';

import { buildSettings } from '@/shell/buildSettings';

import type { MapRegion } from '../types';

import { AT_ONCE, viewOf } from './moves';

/** Creates the map once its box has a size. Resizing keeps the map's centre and zoom. */
export function useLeafletMap(initialRegion: MapRegion) {
  const [box, setBox] = useState<HTMLElement | null>(null);
  const [map, setMap] = useState<LeafletMap>();
  useEffect(() => {
    if (!box) return undefined;
    let made: LeafletMap | undefined;
    const create = () => {
      made = makeMap(box, {
        attributionControl: Boolean(buildSettings.map.credit),
        trackResize: false,
        zoomControl: false,
        zoomSnap: 0,
      });
      setMap(made.setView(...viewOf(initialRegion, box.clientHeight)));
    };
    const resize = (known: LeafletMap) => {
      const [middle, zoom] = [known.getCenter(), known.getZoom()];
      known.invalidateSize({ pan: false }).setView(middle, zoom, AT_ONCE);
    };
    const observer = new ResizeObserver(() => {
      if (!box.clientWidth || !box.clientHeight) return;
      if (made) resize(made);
      else create();
    });
    observer.observe(box);
    return () => {
      observer.disconnect();
      // Ends a running zoom animation, which would otherwise continue on the removed map.
      Object.assign(made ?? {}, { _animatingZoom: false });
      made?.remove();
      setMap(undefined);
    };
  }, [box, initialRegion]);
  return { map, setBox };
}
