import { Polyline } from 'react-native-maps';

import type { LineProps } from './types';

export { Circle as ControlMapCircle, Polygon as ControlMapPolygon } from 'react-native-maps';

/** Phones report presses of lines only when they are told to. */
export const MapLine = (props: LineProps) => (
  <Polyline {...props} tappable={Boolean(props.onPress)} />
);
