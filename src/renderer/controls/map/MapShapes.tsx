import { useContext } from 'react';

import { defaultRendererContext } from '@/renderer/context';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import { appStateSelectBOGoogleApiKey } from '@/shell/appState/selectors';

import type { useMapShapes } from './useMapShapes';

type Props = ReturnType<typeof useMapShapes> & { onMarkerPressed?: (pressed: unknown) => void };

export function MapShapes({ markers, circles, polygons, routes, lines, onMarkerPressed }: Props) {
  const { Render } = useContext(defaultRendererContext);
  const googleApiKey = useAppStateSelector(appStateSelectBOGoogleApiKey);
  return (
    <>
      {Object.entries(circles).map(([id, circle]) => (
        <Render.MapCircle key={id} {...circle} />
      ))}
      {Object.entries(polygons).map(([id, polygon]) => (
        <Render.MapPolygon key={id} {...polygon} />
      ))}
      {markers.map(({ marker, ...drawn }) => (
        <Render.MapMarker
          key={drawn.identifier}
          {...drawn}
          onPress={() =>
            onMarkerPressed?.({ markerId: drawn.identifier, marker: { ...drawn, marker } })
          }
        />
      ))}
      {Object.entries(routes).map(([id, { coordinates, width, color }]) => (
        <Render.MapPolyLine
          key={id}
          isRoute
          googleApiKey={googleApiKey}
          coordinates={coordinates}
          strokeWidth={width}
          strokeColor={color}
        />
      ))}
      {Object.entries(lines).map(([id, { coordinates, width, color }]) => (
        <Render.MapPolyLine
          key={id}
          coordinates={coordinates}
          strokeWidth={width}
          strokeColor={color}
        />
      ))}
    </>
  );
}
