import type { MapPoint } from '@/components/atoms/ControlMap/types';
import { getNumberFromUnknownOrDefault, valueIsRecord, valueIsString } from '@/shell/values';

import { shownText } from '../simple/shownText';

import { readPoint } from './coordinates';

export interface MapMarkerRecord {
  identifier: string;
  coordinate: MapPoint;
  title: string;
  description: string;
  rotation: number;
  icon?: string;
  width: number;
  height: number;
  degrees: number;
  /** The marker's record in the control. */
  marker: Record<string, unknown>;
}

const SIZE = 30;

/** Returns the markers with valid coordinates. */
export function reduceValidMarkers(markers: unknown): MapMarkerRecord[] | null {
  if (!valueIsRecord(markers)) return null;
  return Object.entries(markers).flatMap(([identifier, marker]) => {
    const coordinate = readPoint(marker);
    if (!coordinate || !valueIsRecord(marker)) return [];
    return {
      identifier,
      coordinate,
      title: valueIsString(marker.title) ? marker.title : identifier,
      description: shownText(marker.description),
      rotation: getNumberFromUnknownOrDefault(marker.rotation, 0),
      icon: valueIsString(marker.image) ? marker.image : undefined,
      width: getNumberFromUnknownOrDefault(marker.width, SIZE),
      height: getNumberFromUnknownOrDefault(marker.height, SIZE),
      degrees: getNumberFromUnknownOrDefault(marker.degrees, 0),
      marker,
    };
  });
}
