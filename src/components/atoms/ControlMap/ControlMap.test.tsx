import { act, render } from '@testing-library/react';
import { useEffect, useImperativeHandle } from 'react';

import { httpClient } from '@/shell/httpClient';

import { ControlMapView } from './ControlMapView';
import { PolyLine } from './PolyLine';
import { spanOf, zoomOf } from './leaflet/zoom';
import type { DeviceMapProps, LineProps } from './types';

const calls: unknown[] = [];
let reportReady = () => {};
let reportRegion: DeviceMapProps['onRegionChangeComplete'];

/** Mocks the device's map and records where it is moved. */
function MockDeviceMap({ ref, onMapReady, initialRegion, ...props }: DeviceMapProps) {
  useImperativeHandle(ref, () => ({
    animateToRegion: (region, duration) => calls.push(duration ? region : 'at once'),
    fitToSuppliedMarkers: (identifiers, { animated }) => calls.push([...identifiers, animated]),
  }));
  useEffect(() => {
    reportReady = () => onMapReady?.();
    reportRegion = props.onRegionChangeComplete;
  });
  return <i>{JSON.stringify(initialRegion)}</i>;
}
function MockLine({ coordinates }: LineProps) {
  return <i>{JSON.stringify(coordinates)}</i>;
}
jest.mock('./DeviceMap', () => ({ DeviceMap: MockDeviceMap }));
jest.mock('./DeviceShapes', () => ({ MapLine: MockLine }));

const home = { latitude: 21, longitude: -101 };
const store = { latitude: 21.5, longitude: -101.25 };

test('the map moves when its target or zoom changes, and shows its markers once it is ready', () => {
  calls.length = 0;
  const aspectRatioRef = { current: 1 };
  const draw = (props: object) => (
    <ControlMapView region={home} zoom={0.2} aspectRatioRef={aspectRatioRef} {...props} />
  );
  const { container, rerender } = render(draw({ markerIdsToCenterMapTo: 'a,b' }));
  expect(container.textContent).toBe(
    JSON.stringify({ ...home, latitudeDelta: 0.2, longitudeDelta: 0.2 }),
  );
  expect(calls).toEqual([]);
  act(() => reportReady());
  rerender(draw({ markerIdsToCenterMapTo: 'a' }));
  expect(calls.splice(0)).toEqual([
    ['a', 'b', false],
    ['a', true],
  ]);

  aspectRatioRef.current = 2;
  rerender(draw({ markerIdsToCenterMapTo: 'a', region: store }));
  expect(calls).toEqual([]);
  rerender(draw({ animateToRegion: store }));
  rerender(draw({ animateToRegion: store, zoom: 100 }));
  rerender(draw({ animateToRegion: store, zoom: 100 }));
  expect(calls).toEqual([
    { ...store, latitudeDelta: 0.2, longitudeDelta: 0.4 },
    { ...store, latitudeDelta: 100, longitudeDelta: 200 },
  ]);
});

test('a map moves without animation for shoppers who prefer reduced motion', () => {
  calls.length = 0;
  Object.assign(globalThis, { matchMedia: () => ({ matches: true }) });
  const aspectRatioRef = { current: 1 };
  const draw = (markerIdsToCenterMapTo: string) => (
    <ControlMapView
      region={home}
      zoom={0.2}
      aspectRatioRef={aspectRatioRef}
      animateToRegion={store}
      markerIdsToCenterMapTo={markerIdsToCenterMapTo}
    />
  );
  const { rerender } = render(draw('a'));
  act(() => reportReady());
  rerender(draw('b'));
  expect(calls).toEqual(['at once', ['a', false], ['b', false]]);
  Reflect.deleteProperty(globalThis, 'matchMedia');
});

test('the initial region is not reported as a move, neither before the ready event nor with it', () => {
  const onRegionChangeComplete = jest.fn();
  render(
    <ControlMapView
      region={home}
      zoom={0.2}
      aspectRatioRef={{ current: 1 }}
      onRegionChangeComplete={onRegionChangeComplete}
    />,
  );
  const region = { ...home, latitudeDelta: 0.2, longitudeDelta: 0.2 };
  const report = (isGesture: boolean) => reportRegion?.(region, { isGesture });
  act(() => report(false));
  act(() => {
    reportReady();
    report(false);
  });
  expect(onRegionChangeComplete).not.toHaveBeenCalled();
  act(() => report(false));
  expect(onRegionChangeComplete).toHaveBeenCalledWith(region, 0.2);
});

const line = (props: object) => <PolyLine coordinates={[home, store]} {...props} />;
const draw = (props: object) => render(line(props));

test('a route follows the roads between its ends, and needs an API key', async () => {
  const get = jest.spyOn(httpClient, 'get').mockResolvedValue({
    // the example from Google's documentation
    data: { routes: [{ overview_polyline: { points: '_p~iF~ps|U_ulLnnqC_mqNvxq`@' } }] },
  });
  expect(draw({ isRoute: true }).container.textContent).toBe(JSON.stringify([home, store]));
  expect(draw({ isRoute: true, googleApiKey: 'k', coordinates: [home] }).container.innerHTML).toBe(
    '',
  );
  expect(get).not.toHaveBeenCalled();

  const { container, rerender } = draw({ isRoute: true, googleApiKey: 'key' });
  await act(async () => {});
  // New objects with the same points must not request the route again.
  rerender(line({ isRoute: true, googleApiKey: 'key', coordinates: [{ ...home }, { ...store }] }));
  const again = draw({ isRoute: true, googleApiKey: 'key' });
  await act(async () => {});
  expect(again.container.textContent).toBe(container.textContent);
  expect(get).toHaveBeenCalledTimes(1);
  expect(get.mock.calls[0]?.[1]?.params).toEqual({
    origin: '21,-101',
    destination: '21.5,-101.25',
    key: 'key',
  });
  expect(JSON.parse(container.textContent)).toEqual([
    { latitude: 38.5, longitude: -120.2 },
    { latitude: 40.7, longitude: -120.95 },
    { latitude: 43.252, longitude: -126.453 },
  ]);
  get.mockRestore();
});

test('a route is requested once, even while the answer is pending, and again after a failure', async () => {
  const unanswered = new Error('Network Error');
  const get = jest.spyOn(httpClient, 'get').mockRejectedValueOnce(unanswered);
  const drawRoute = () => draw({ isRoute: true, googleApiKey: 'key', coordinates: [store, home] });
  drawRoute();
  drawRoute();
  await act(async () => {});
  expect(get).toHaveBeenCalledTimes(1);

  get.mockResolvedValue({ data: { status: 'ZERO_RESULTS', routes: [] } });
  drawRoute();
  await act(async () => {});
  const { container } = drawRoute();
  await act(async () => {});
  expect(get).toHaveBeenCalledTimes(2);
  expect(container.innerHTML).toBe('');
  get.mockRestore();
});

test.each([
  [0, 100, 300],
  [19.3, 0.2, 420],
  [-54, 0.001, 844],
])(
  'at latitude %d, the zoom level for %d degrees on %d pixels shows exactly these degrees',
  (latitude, span, height) => {
    expect(spanOf(latitude, zoomOf(latitude, span, height), height)).toBeCloseTo(span, 8);
  },
);
