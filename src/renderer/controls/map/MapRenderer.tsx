import { useContext, useMemo, useRef, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

import type { MapRegion } from '@/components/atoms/ControlMap/types';
import type { GoogleMap } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import type { ControlEventCallbacks } from '@/renderer/events/controlCreateEventCallbacksFromDefinition';
import { useAppStateUpdateControlById } from '@/renderer/events/useAppStateUpdateControlById';
import { useControlEvents } from '@/renderer/events/useControlEvents';
import { useOnLoad } from '@/renderer/events/useOnLoad';
import { computeComplexUnit } from '@/renderer/style/units';
import { appStateSelectBOGoogleApiKey } from '@/shell/appState/selectors';

import { ErrorApiKeyRenderer } from './ErrorApiKeyRenderer';
import { MapCentralIcon, type MapCentralIconHandle } from './MapCentralIcon';
import { MapShapes } from './MapShapes';
import { valueIsMapTheme, valueIsMapType } from './mapKinds';
import { readRegion, readZoom } from './mapPosition';
import { mapThemeStyles } from './mapThemeStyles';
import { useMapShapes } from './useMapShapes';

interface Props {
  map: GoogleMap;
  callbacks: ControlEventCallbacks;
}

const WHOLE = { width: '100%', height: '100%' };
const frameOf = ({ style }: GoogleMap) => ({
  width: computeComplexUnit(style?.width),
  height: computeComplexUnit(style?.height),
});

/** Stores the map's new position before running the event, whose steps read it from the control. */
function useRegionReports(map: GoogleMap, callbacks: ControlEventCallbacks) {
  const updateControl = useAppStateUpdateControlById();
  const centralIcon = useRef<MapCentralIconHandle>(null);
  const onRegionChange = (region: MapRegion) => {
    centralIcon.current?.reportChanging();
    callbacks.onRegionChange?.(region);
  };
  const onRegionChangeComplete = ({ latitude, longitude }: MapRegion, latitudeDelta: number) => {
    const region = { latitude, longitude, isFromCallback: true };
    updateControl({ control: map, dataToUpdate: { region, zoom: latitudeDelta } });
    callbacks.onRegionChangeComplete?.({ latitude, longitude });
  };
  return { centralIcon, onRegionChange, onRegionChangeComplete };
}

/** Keeps the aspect ratio in a ref, so that a new layout does not re-render the map. */
function useAspectRatio() {
  const aspectRatioRef = useRef(1);
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const ratio = nativeEvent.layout.width / nativeEvent.layout.height;
    aspectRatioRef.current = Number.isFinite(ratio) && ratio > 0 ? ratio : 1;
  };
  return { aspectRatioRef, onLayout };
}

function LiveMap({ map, callbacks }: Props) {
  const { Render } = useContext(defaultRendererContext);
  const { centralIcon, ...reports } = useRegionReports(map, callbacks);
  const { aspectRatioRef, onLayout } = useAspectRatio();
  const [isReady, setIsReady] = useState(false);
  const region = useMemo(() => readRegion(map.region), [map.region]);
  const shapes = useMapShapes(map);
  const isFree = !map.isDisabled;
  return (
    <Render.View style={{ ...frameOf(map), position: 'relative' }} onLayout={onLayout}>
      <Render.MapView
        style={WHOLE}
        region={region}
        // Moves the map to a new position, unless the map itself has reported that position.
        animateToRegion={isReady && !region.isFromCallback ? region : undefined}
        zoom={readZoom(map.zoom)}
        aspectRatioRef={aspectRatioRef}
        markerIdsToCenterMapTo={
          map.centerMarkers ? shapes.markers.map(({ identifier }) => identifier).join() : undefined
        }
        customMapStyle={mapThemeStyles[valueIsMapTheme(map.mapTheme) ? map.mapTheme : 'default']}
        mapType={valueIsMapType(map.mapType) ? map.mapType : 'standard'}
        pitchEnabled={isFree}
        rotateEnabled={isFree}
        scrollEnabled={isFree}
        zoomEnabled={isFree}
        showsUserLocation={Boolean(map.showCurrentLocationPointer)}
        onMapReady={() => setIsReady(true)}
        {...reports}
      >
        <MapShapes {...shapes} onMarkerPressed={callbacks.onMarkerPressed} />
      </Render.MapView>
      <MapCentralIcon
        ref={centralIcon}
        centralIconURL={map.centralIconURL}
        shouldShowCentralIcon={Boolean(map.shouldShowCentralIcon)}
      />
    </Render.View>
  );
}

export function MapRenderer({ map }: { map: GoogleMap }) {
  const callbacks = useControlEvents(map);
  useOnLoad(map, callbacks);
  const { platformOS } = useContext(defaultRendererContext).functions.processor.root;
  const googleApiKey = useAppStateSelector(appStateSelectBOGoogleApiKey);
  return platformOS && !googleApiKey ? (
    <ErrorApiKeyRenderer platform={platformOS} style={frameOf(map)} />
  ) : (
    <LiveMap map={map} callbacks={callbacks} />
  );
}
