import type { Layer, Map as LeafletMap } from 'leaflet';
import { createContext, useContext, useEffect, useEffectEvent } from 'react';

export type Leaflet = typeof import('leaflet');

interface MapSurroundings {
  /** Handed over, so that the shapes' own files do without the library. */
  leaflet: Leaflet;
  map: LeafletMap;
}

/** The map around a shape. */
export const LeafletContext = createContext<MapSurroundings | undefined>(undefined);

/** Lays on the map what `build` makes, anew whenever `build` is another function. */
export function useMapLayer(build: (leaflet: Leaflet) => Layer, onPress?: () => void) {
  const surroundings = useContext(LeafletContext);
  const press = useEffectEvent(() => onPress?.());
  useEffect(() => {
    if (!surroundings) return undefined;
    const layer = build(surroundings.leaflet).addTo(surroundings.map);
    layer.on('click', () => press());
    return () => void layer.remove();
  }, [surroundings, build]);
}
