import { act, screen } from '@testing-library/react';

import { Render } from '@/components/atoms/Render';
import type { GoogleMap } from '@/definition/controlRecords';
import { AppStateConstants } from '@/shell/appState/constants';

import { note } from '../../../../test/records';
import { makeProbe, noting, on, onePage, renderPages } from '../../../../test/renderPages';

/** Draws a map control with a fake map that records its props. */
async function drawMap(map: Partial<GoogleMap>, googleApiKey: string | undefined = 'key') {
  const { Probe: MapView, handed } = makeProbe(({ children }) => children);
  const MapMarker = ({ title, onPress }: any) => <button onClick={onPress}>{title}</button>;
  const control = { id: 'map', tag: 'map', style: {}, ...map } as GoogleMap;
  const app = await renderPages(
    {
      googleApis: { googleApiKey },
      pages: { ...onePage(control), other: { id: 'other', tag: 'page' } },
      functions: {
        load: noting('load'),
        noteOutputs: note({ source: 'eventOutputs' }),
      },
    },
    { context: { Render: { ...Render, MapView, MapMarker, SvgIcon: () => null } as never } },
  );
  return { ...app, handed };
}

const place = { latitude: 20.5, longitude: -100.25 };

test('a new map position is stored before its event runs, and does not move the map again', async () => {
  const events = [on('onRegionChangeComplete', 'noteOutputs')];
  const { handed, stored, settle, trace, update } = await drawMap({ events });
  expect(handed().animateToRegion).toBeUndefined();
  act(() => handed().onMapReady());
  expect(handed().animateToRegion).toMatchObject({ latitude: 19.2573425 });

  const region = { ...place, latitudeDelta: 0.01, longitudeDelta: 0.02 };
  act(() => handed().onRegionChangeComplete(region, 0.01));
  await settle();
  expect(stored('map')).toMatchObject({ region: { ...place, isFromCallback: true }, zoom: 0.01 });
  expect(trace).toEqual([place]);
  expect(handed().animateToRegion).toBeUndefined();

  await update('map', { region: { ...place, latitude: '21', isFromCallback: false } });
  expect(handed().animateToRegion).toMatchObject({ latitude: 21, longitude: -100.25 });
});

test('a covered map has no markers, and is fitted to them again when its page is back on top', async () => {
  const { handed, send } = await drawMap({
    centerMarkers: true,
    markers: { a: { ...place, title: 'Casa' }, b: place },
  });
  expect(handed().markerIdsToCenterMapTo).toBe('a,b');
  expect(screen.queryByText('Casa')).not.toBeNull();
  await send({ type: AppStateConstants.ROUTING_PUSH, payload: { pageId: 'other' } });
  expect(handed().markerIdsToCenterMapTo).toBe('');
  expect(screen.queryByText('Casa')).toBeNull();
  await send({ type: AppStateConstants.ROUTING_GO_BACK });
  expect(handed().markerIdsToCenterMapTo).toBe('a,b');
});

test('pressing a marker passes its id and data to the event', async () => {
  const { settle, trace } = await drawMap({
    markers: { a: place },
    events: [on('onMarkerPressed', 'noteOutputs')],
  });
  act(() => screen.getByText('a').click());
  await settle();
  expect(trace).toEqual([
    { markerId: 'a', marker: expect.objectContaining({ coordinate: place, marker: place }) },
  ]);
});

test('without a Google API key a notice replaces the map, and onLoad still runs', async () => {
  const { handed, trace } = await drawMap({ events: [on('onLoad', 'load')] }, '');
  expect(handed()).toEqual({});
  expect(screen.queryByText('Add my API Key')).not.toBeNull();
  expect(trace).toEqual(['load']);
});
