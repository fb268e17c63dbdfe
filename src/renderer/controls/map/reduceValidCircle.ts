import type { MapPoint } from '@/components/atoms/ControlMap/types';
import type { ColorResolver } from '@/renderer/style/colors';
import { getNumberFromUnknownOrDefault, valueIsRecord } from '@/shell/values';

import { readPoint } from './coordinates';

export interface MapCircleRecord {
  center: MapPoint;
  /** In metres. */
  radius: number;
  strokeWidth: number;
  strokeColor?: string;
  fillColor?: string;
}

const STROKE_WIDTH = 2;
const primary = (alpha: number) => ({
  type: 'palette',
  value: { base: 'primary', shade: 500, alpha },
});

/** Returns the circles with a valid centre and radius, by id. */
export function reduceValidCircle(areas: unknown, getColor: ColorResolver) {
  const drawn: Record<string, MapCircleRecord> = {};
  if (!valueIsRecord(areas)) return drawn;
  for (const [id, area] of Object.entries(areas)) {
    if (!valueIsRecord(area)) continue;
    const center = readPoint(area.center);
    const radius = getNumberFromUnknownOrDefault(area.radius, 0);
    if (!center || !(radius > 0)) continue;
    drawn[id] = {
      center,
      radius,
      strokeWidth: getNumberFromUnknownOrDefault(area.strokeWidth, STROKE_WIDTH),
      strokeColor: getColor(area.strokeColor ?? primary(1)),
      fillColor: getColor(area.fillColor ?? primary(0.15)),
    };
  }
  return drawn;
}
