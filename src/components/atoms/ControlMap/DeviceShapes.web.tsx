import { useCallback } from 'react';

import { useMapLayer } from './leaflet/context';
import type { CircleProps, LineProps, MapPoint, PolygonProps } from './types';

const pair = ({ latitude, longitude }: MapPoint): [number, number] => [latitude, longitude];

/** `fillOpacity` is 1 because the colours have their own opacity. */
const filled = (fillColor?: string) => ({ fill: Boolean(fillColor), fillColor, fillOpacity: 1 });
const outlined = (color = 'black', weight = 1) => ({ color, weight, stroke: weight > 0 });

export function MapLine({ coordinates, strokeColor, strokeWidth, onPress }: LineProps) {
  useMapLayer(
    useCallback(
      (leaflet) => leaflet.polyline(coordinates.map(pair), outlined(strokeColor, strokeWidth)),
      [coordinates, strokeColor, strokeWidth],
    ),
    onPress,
  );
  return null;
}

export function ControlMapPolygon({
  coordinates,
  strokeColor,
  strokeWidth,
  fillColor,
}: PolygonProps) {
  useMapLayer(
    useCallback(
      (leaflet) =>
        leaflet.polygon(coordinates.map(pair), {
          interactive: false,
          ...outlined(strokeColor, strokeWidth),
          ...filled(fillColor),
        }),
      [coordinates, strokeColor, strokeWidth, fillColor],
    ),
  );
  return null;
}

export function ControlMapCircle({
  center,
  radius,
  strokeColor,
  strokeWidth,
  fillColor,
}: CircleProps) {
  useMapLayer(
    useCallback(
      (leaflet) =>
        leaflet.circle(pair(center), {
          radius,
          interactive: false,
          ...outlined(strokeColor, strokeWidth),
          ...filled(fillColor),
        }),
      [center, radius, strokeColor, strokeWidth, fillColor],
    ),
  );
  return null;
}
