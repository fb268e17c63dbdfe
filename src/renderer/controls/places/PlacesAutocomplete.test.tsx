import { act, fireEvent, screen } from '@testing-library/react';

import { Render } from '@/components/atoms/Render';
import type { TextInput } from '@/definition/controlRecords';

import { note } from '../../../../test/records';
import { makeProbe, on, onePage, renderPages } from '../../../../test/renderPages';

import { autocompleteTypesToFilter } from './placeTypes';

async function drawSearch(field: Partial<TextInput>) {
  const { Probe, handed } = makeProbe(() => <input />);
  const control = { id: 'where', tag: 'ionitem', placesAutocomplete: true, ...field } as TextInput;
  const app = await renderPages(
    {
      googleApis: { googleApiKey: 'key' },
      pages: onePage(control),
      functions: {
        chosen: note({ source: 'eventOutputs' }),
      },
    },
    { context: { Render: { ...Render, GooglePlacesAutocomplete: Probe } } },
  );
  return { ...app, handed };
}

test('a chosen address is stored and passed to the event, and ends the paid search session', async () => {
  const { handed, trace, stored, settle } = await drawSearch({
    nearLocation: { latitude: '19.1', longitude: -99, radius: 'x' },
    events: [on('onChange', 'chosen')],
  });
  const { query } = handed();
  expect(query).toMatchObject({ key: 'key', location: '19.1,-99', radius: undefined });
  const details = {
    formatted_address: 'Av. Juárez 10, Centro',
    vicinity: 'Centro',
    geometry: { location: { lat: 19.2, lng: -99.1 } },
  };
  act(() => handed().onPress({ description: 'Av. Juárez 10' }, details));
  await settle();
  const address = {
    formattedAddress: 'Av. Juárez 10, Centro',
    location: { latitude: 19.2, longitude: -99.1 },
    colony: 'Centro',
    description: 'Av. Juárez 10',
    details,
  };
  expect(trace).toEqual([address]);
  expect(stored('where').value).toEqual(address);
  const type = (text: string) => act(() => handed().onChangeText(text));
  type('Av. Juárez 10'); // phones report the chosen address as typed text
  expect(handed().query).toEqual(query); // a changed query would start another search
  type('Av. Juárez 1');
  const next = handed().query;
  expect(next.sessiontoken).not.toBe(query.sessiontoken);
  type('Av. Juárez');
  expect(handed().query).toEqual(next);
});

test('the field shows the chosen address until a flow empties the control', async () => {
  const { handed, update } = await drawSearch({});
  const field = () => screen.getByRole<HTMLInputElement>('textbox');
  fireEvent.change(field(), { target: { value: 'Av. Juárez 10' } });
  act(() => handed().onPress({ description: 'Av. Juárez 10' }, {}));
  await update('where', { placeHolder: 'Busca tu calle' });
  expect(field().value).toBe('Av. Juárez 10');
  await update('where', { value: false });
  expect(field().value).toBe('');
});

test.each([
  ['(cities)', ['postal_town', 'political', 'neighborhood']],
  [
    ['geocode', 7, 'establishment'],
    ['geocode', 'establishment'],
  ],
  ['otro', []],
])('the types %j are converted to the place types %j', (types, expected) => {
  expect(autocompleteTypesToFilter(types)).toEqual(expected);
});

test('without types, all 38 place types are used', () => {
  expect(new Set(autocompleteTypesToFilter(undefined)).size).toBe(38);
});
