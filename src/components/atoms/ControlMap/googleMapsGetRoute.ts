import type { AxiosInstance } from 'axios';

import { addressOf, buildSettings } from '@/shell/buildSettings';
import { getValueByPathFromUnknown, valueIsString } from '@/shell/values';

import type { MapPoint } from './types';

interface Ends {
  origin: MapPoint;
  destination: MapPoint;
  googleApiKey: string;
  httpClient: Pick<AxiosInstance, 'get'>;
}

/**
 * Decodes Google's polyline format. It stores how far each point is from the previous one, with
 * five bits per character.
 */
export function decodeLine(text: string): MapPoint[] {
  const steps: number[] = [];
  let [bits, shift] = [0, 0];
  for (const sign of text) {
    const part = sign.charCodeAt(0) - 63;
    bits |= (part & 0x1f) << shift;
    shift += 5;
    if (part >= 0x20) continue;
    steps.push(bits & 1 ? ~(bits >> 1) : bits >> 1);
    [bits, shift] = [0, 0];
  }
  const points: MapPoint[] = [];
  let [latitude, longitude] = [0, 0];
  for (let at = 0; at + 1 < steps.length; at += 2) {
    latitude += steps[at]!;
    longitude += steps[at + 1]!;
    points.push({ latitude: latitude / 1e5, longitude: longitude / 1e5 });
  }
  return points;
}

const written = ({ latitude, longitude }: MapPoint) => `${latitude},${longitude}`;

/** Google's status codes for places that no road connects. */
const NO_ROAD = ['ZERO_RESULTS', 'NOT_FOUND'];

async function askForRoute({ origin, destination, googleApiKey, httpClient }: Ends) {
  const url = `${addressOf(buildSettings.services.google)}/maps/api/directions/json`;
  const params = { origin: written(origin), destination: written(destination), key: googleApiKey };
  const { data } = await httpClient.get(url, { params });
  if (NO_ROAD.includes(data?.status)) return [];
  const line = getValueByPathFromUnknown(data, ['routes', 0, 'overview_polyline', 'points']);
  if (!valueIsString(line)) throw new Error('The service did not answer');
  return decodeLine(line);
}

const asked = new Map<string, Promise<MapPoint[]>>();

/**
 * Returns the route by road, or an empty list if there is none. Cached, because each request costs
 * money and shoppers look at an order again and again; failed requests are not cached.
 */
export function googleMapsGetRoute(ends: Ends) {
  const key = `${written(ends.origin)} ${written(ends.destination)}`;
  const known = asked.get(key);
  if (known) return known;
  const route = askForRoute(ends);
  asked.set(key, route);
  route.catch(() => asked.delete(key));
  return route;
}
