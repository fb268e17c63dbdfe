import type { PropsWithChildren, Ref } from 'react';

export interface MapPoint {
  latitude: number;
  longitude: number;
}

/** The centre of a map, and how many degrees it shows. */
export interface MapRegion extends MapPoint {
  latitudeDelta: number;
  longitudeDelta: number;
}

/** A rule in Google's format for map styles. */
export interface MapStyleRule {
  featureType?: string;
  elementType?: string;
  stylers: ({ color: string } | { visibility: 'off' })[];
}

export type MapType = 'standard' | 'satellite' | 'hybrid';

export interface MapLook {
  customMapStyle?: MapStyleRule[];
  mapType?: MapType;
}

export interface MapGestures {
  pitchEnabled?: boolean;
  rotateEnabled?: boolean;
  scrollEnabled?: boolean;
  zoomEnabled?: boolean;
}

export interface EdgePadding {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

export interface FitOptions {
  edgePadding: EdgePadding;
  animated: boolean;
}

export interface DeviceMapHandle {
  /** `duration` is in milliseconds. With 0 the map jumps. */
  animateToRegion(region: MapRegion, duration: number): void;
  fitToSuppliedMarkers(identifiers: string[], options: FitOptions): void;
}

/** Props of the platform's own map. Its children are the shapes on it. */
export interface DeviceMapProps extends PropsWithChildren<MapLook & MapGestures> {
  ref?: Ref<DeviceMapHandle>;
  initialRegion: MapRegion;
  showsUserLocation?: boolean;
  onMapReady?: () => void;
  onRegionChange?: (region: MapRegion) => void;
  onRegionChangeComplete?: (region: MapRegion, details?: { isGesture?: boolean }) => void;
}

export interface MapMarkerProps {
  identifier: string;
  title?: string;
  description?: string;
  coordinate: MapPoint;
  rotation?: number;
  degrees?: number;
  width: number;
  height: number;
  icon?: string;
  onPress?: () => void;
}

interface Outline {
  strokeColor?: string;
  strokeWidth?: number;
}

export interface LineProps extends Outline {
  coordinates: MapPoint[];
  onPress?: () => void;
}

export interface PolygonProps extends Outline {
  coordinates: MapPoint[];
  fillColor?: string;
}

export interface CircleProps extends Outline {
  center: MapPoint;
  radius: number;
  fillColor?: string;
}
