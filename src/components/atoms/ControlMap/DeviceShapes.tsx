import { Polyline } from 'react-native-maps';

import type { LineProps } from './types';

export { Circle as ControlMapCircle, Polygon as ControlMapPolygon } from 'react-native-maps';

/** Phones report presses on a line only if it is `tappable`. */
export const MapLine = (props: LineProps) => (
  <Polyline {...props} tappable={Boolean(props.onPress)} />
);
