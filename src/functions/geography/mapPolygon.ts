import { getMapPoligonCoordinatesFromUnknown } from '@/renderer/controls/map/coordinates';

type Pair = readonly [latitude: number, longitude: number];

/** Ray casting: a point is inside if a line from it to the east crosses an odd number of sides. */
export function isPointInsidePolygon(vertices: readonly Pair[], [latitude, longitude]: Pair) {
  let isInside = false;
  vertices.forEach(([toLatitude, toLongitude], place) => {
    const [fromLatitude, fromLongitude] = vertices.at(place - 1)!;
    if (fromLatitude > latitude === toLatitude > latitude) return;
    const share = (latitude - fromLatitude) / (toLatitude - fromLatitude);
    const crossing = fromLongitude + share * (toLongitude - fromLongitude);
    if (longitude < crossing) isInside = !isInside;
  });
  return isInside;
}

interface Place {
  latitude: number;
  longitude: number;
  polygon: unknown;
}

export function mapPolygonCheckIfCoordinatesAreInside({ latitude, longitude, polygon }: Place) {
  const vertices = getMapPoligonCoordinatesFromUnknown(polygon);
  return isPointInsidePolygon(
    vertices.map((vertex): Pair => [vertex.latitude, vertex.longitude]),
    [latitude, longitude],
  );
}
