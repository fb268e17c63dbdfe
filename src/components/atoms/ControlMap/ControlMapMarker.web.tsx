import { Asset } from 'expo-asset';
import { useCallback } from 'react';

import { useMapLayer, type Leaflet } from './leaflet/context';
import type { MapMarkerProps } from './types';

const pin = () => Asset.fromModule(require('@/assets/images/app/map-pin.png')).uri;

function drawPicture(source: string, degrees: number) {
  const picture = document.createElement('img');
  picture.src = source;
  picture.alt = '';
  Object.assign(picture.style, {
    width: '100%',
    height: '100%',
    objectFit: 'contain',
    transformOrigin: 'bottom',
    transform: `rotate(${degrees}deg)`,
  });
  return picture;
}

function drawCallout(title: string, description: string) {
  const callout = document.createElement('div');
  const heading = document.createElement('strong');
  heading.textContent = title;
  callout.append(heading);
  if (description) callout.append(document.createElement('br'), description);
  return callout;
}

export function ControlMapMarker({ onPress, ...marker }: MapMarkerProps) {
  const { identifier, title = '', description = '', icon, width, height } = marker;
  const { latitude, longitude } = marker.coordinate;
  const turn = marker.rotation || marker.degrees || 0;
  const build = useCallback(
    (leaflet: Leaflet) =>
      leaflet
        .marker([latitude, longitude], {
          alt: identifier,
          title,
          icon: leaflet.divIcon({
            className: '',
            html: drawPicture(icon || pin(), turn),
            iconSize: [width, height],
            iconAnchor: [width / 2, height],
          }),
        })
        .bindPopup(drawCallout(title, description), {
          autoPan: false,
          closeButton: false,
          offset: [0, -height],
        }),
    [identifier, title, description, icon, width, height, latitude, longitude, turn],
  );
  useMapLayer(build, onPress);
  return null;
}
