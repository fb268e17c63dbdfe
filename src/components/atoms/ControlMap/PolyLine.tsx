import { useEffect, useState } from 'react';

import { httpClient } from '@/shell/httpClient';

import { MapLine } from './DeviceShapes';
import { googleMapsGetRoute } from './googleMapsGetRoute';
import type { LineProps, MapPoint } from './types';

export interface PolyLineProps extends Omit<LineProps, 'coordinates'> {
  coordinates?: MapPoint[];
  /** Follows the roads from the first point to the second. Requires `googleApiKey`. */
  isRoute?: boolean;
  googleApiKey?: string;
}

export function PolyLine({ coordinates, isRoute, googleApiKey, ...props }: PolyLineProps) {
  const [route, setRoute] = useState<MapPoint[]>();
  const followsRoads = Boolean(isRoute && googleApiKey);
  useEffect(() => {
    const [origin, destination] = coordinates ?? [];
    if (!followsRoads || !googleApiKey || !origin || !destination) return undefined;
    let isLatest = true;
    googleMapsGetRoute({ origin, destination, googleApiKey, httpClient }).then(
      (points) => isLatest && setRoute(points),
      // If the request fails, the line stays as it was.
      () => {},
    );
    return () => {
      isLatest = false;
    };
  }, [coordinates, followsRoads, googleApiKey]);
  const points = followsRoads ? route : coordinates;
  return points && points.length > 1 ? <MapLine {...props} coordinates={points} /> : null;
}
