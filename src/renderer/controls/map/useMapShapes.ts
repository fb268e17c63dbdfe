import { useMemo } from 'react';

import type { GoogleMap } from '@/definition/controlRecords';
import { useControlPageIsFocused } from '@/renderer/page/focus';
import { useAppGetColorFromSpecification } from '@/renderer/style/styleHooks';

import { getMapPoligonsFromUnknown } from './getMapPoligonsFromUnknown';
import { linearRoutesCalculator } from './linearRoutesCalculator';
import { reduceValidCircle } from './reduceValidCircle';
import { reduceValidMarkers } from './reduceValidMarkers';

/** Returns the shapes on the map. Covered maps have none, because shapes are expensive to draw. */
export function useMapShapes(map: GoogleMap) {
  const isFocused = useControlPageIsFocused();
  const getColor = useAppGetColorFromSpecification();
  const whenFocused = <Value>(value: Value) => (isFocused ? value : undefined);
  const [markers, areas] = [whenFocused(map.markers), whenFocused(map.areas)];
  const [routes, lines] = [whenFocused(map.routes), whenFocused(map.linearRoutes)];
  const polygons = whenFocused(map.polygons);
  return {
    markers: useMemo(() => reduceValidMarkers(markers) ?? [], [markers]),
    circles: useMemo(() => reduceValidCircle(areas, getColor), [areas, getColor]),
    polygons: useMemo(
      () => getMapPoligonsFromUnknown({ polygons, getColorFromSpecification: getColor }),
      [polygons, getColor],
    ),
    routes: useMemo(() => linearRoutesCalculator(getColor)(routes), [routes, getColor]),
    lines: useMemo(() => linearRoutesCalculator(getColor)(lines), [lines, getColor]),
  };
}
