export {
  Circle as ControlMapCircle,
  Polygon as ControlMapPolygon,
  Polyline as MapLine,
} from 'react-native-maps';
