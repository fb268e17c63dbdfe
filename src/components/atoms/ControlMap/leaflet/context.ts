import type { Layer, Map as LeafletMap } from 'leaflet';
import { createContext, useContext, useEffect, useEffectEvent } from 'react';

export type Leaflet = typeof import('leaflet');

interface MapSurroundings {
  /** Passed along, so that the components for shapes need not import the library. */
  leaflet: Leaflet;
  map: LeafletMap;
}

/** The map that a shape belongs to. */
export const LeafletContext = createContext<MapSurroundings | undefined>(undefined);

/** Adds the layer from `build` to the map, and replaces it whenever `build` is another function. */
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
