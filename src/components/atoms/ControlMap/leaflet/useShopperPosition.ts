import { circleMarker, type CircleMarker, type Map as LeafletMap } from 'leaflet';
import { useEffect } from 'react';

const DOT = { radius: 8, weight: 3, color: '#ffffff', fillColor: '#1a73e8', fillOpacity: 1 };

/** Whether the app may read the position. Maps never ask the shopper for this permission. */
const isAllowed = async () =>
  (await navigator.permissions?.query({ name: 'geolocation' }))?.state === 'granted';

export function useShopperPosition(map: LeafletMap | undefined, isShown = false) {
  useEffect(() => {
    if (!map || !isShown) return undefined;
    let dot: CircleMarker | undefined;
    let watch: number | undefined;
    let isWanted = true;
    const show = ({ coords }: GeolocationPosition) => {
      dot ??= circleMarker([0, 0], { ...DOT, interactive: false }).addTo(map);
      dot.setLatLng([coords.latitude, coords.longitude]);
    };
    void isAllowed().then((allowed) => {
      if (allowed && isWanted) watch = navigator.geolocation.watchPosition(show, () => {});
    });
    return () => {
      isWanted = false;
      if (watch !== undefined) navigator.geolocation.clearWatch(watch);
      dot?.remove();
    };
  }, [map, isShown]);
}
