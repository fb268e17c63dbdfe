import { StyleSheet } from 'react-native';
import MapView, { PROVIDER_GOOGLE } from 'react-native-maps';

import type { DeviceMapProps } from './types';

export const DeviceMap = ({ ref, ...props }: DeviceMapProps) => (
  <MapView
    ref={ref as React.Ref<MapView>}
    provider={PROVIDER_GOOGLE}
    style={StyleSheet.absoluteFill}
    {...props}
  />
);
