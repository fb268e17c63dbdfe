import type { AxiosInstance } from 'axios';

import { addressOf, buildSettings } from '@/shell/buildSettings';
import {
  buildValueIsShape,
  getValueByPathFromUnknown,
  valueIsNumber,
  valueIsString,
  valueIsUndefinedOr,
} from '@/shell/values';

interface Point {
  latitude: number;
  longitude: number;
}

export interface DistanceRequest {
  origin: Point;
  destination: Point;
  googleApiKey: string;
}

export interface RoadDistance {
  meters: number;
  kilometers: number;
  /** In seconds. */
  estimatedTime: number;
}

const DistanceResponseElementValue = buildValueIsShape('DistanceResponseElementValue', {
  text: valueIsString,
  value: valueIsNumber,
});

const DistanceResponseElement = buildValueIsShape('DistanceResponseElement', {
  status: valueIsString,
  distance: valueIsUndefinedOr(DistanceResponseElementValue),
  duration: valueIsUndefinedOr(DistanceResponseElementValue),
});

const pair = ({ latitude, longitude }: Point) => `${latitude},${longitude}`;

/** Asks Google how far a car has to drive. */
export const getGoogleDistanceMatrix =
  (httpClient: Pick<AxiosInstance, 'request'>) =>
  async ({ origin, destination, googleApiKey }: DistanceRequest): Promise<RoadDistance> => {
    const { data } = await httpClient.request({
      url: `${addressOf(buildSettings.services.google)}/maps/api/distancematrix/json`,
      params: {
        index: '',
        origins: pair(origin),
        destinations: pair(destination),
        mode: 'driving',
        units: 'metric',
        language: 'en',
        avoid: '',
        sensor: false,
        batchMode: false,
        key: googleApiKey,
      },
    });
    const element = getValueByPathFromUnknown(data, ['rows', 0, 'elements', 0]);
    if (!DistanceResponseElement(element)) throw new Error('Incorrect response value format');
    const { status, distance, duration } = element;
    if (status !== 'OK' || !distance || !duration) throw new Error('No route between points');
    return {
      meters: distance.value,
      kilometers: distance.value / 1_000,
      estimatedTime: duration.value,
    };
  };
