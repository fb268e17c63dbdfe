import { act, fireEvent, render, screen } from '@testing-library/react';

import { PlaceSearch } from './PlaceSearch';

/** Answers each search at once, without results. Returns the list of searched texts. */
function answerSuggestions() {
  const asked: (string | null)[] = [];
  const { prototype } = XMLHttpRequest;
  jest.spyOn(prototype, 'open').mockImplementation((_method: string, url: string | URL) => {
    asked.push(new URL(url).searchParams.get('input'));
  });
  const answer = { readyState: 4, status: 200, responseText: '{"predictions":[]}' };
  for (const [name, value] of Object.entries(answer)) {
    jest.spyOn(prototype, name as 'status', 'get').mockReturnValue(value as number);
  }
  jest.spyOn(prototype, 'send').mockImplementation(function (this: XMLHttpRequest) {
    this.onreadystatechange?.(new Event('readystatechange'));
  });
  return asked;
}

test('a search for places, which costs money, waits for a pause in the typing', () => {
  jest.useFakeTimers();
  const asked = answerSuggestions();
  render(
    <PlaceSearch
      placeholder="Calle"
      query={{ key: 'key', language: 'es' }}
      requestUrl={{ url: 'https://maps.test', useOnPlatform: 'all' }}
      minLength={2}
      fetchDetails
      listViewDisplayed
    />,
  );
  const field = screen.getByPlaceholderText('Calle');
  const pause = (time: number) => act(() => jest.advanceTimersByTime(time));
  for (const value of ['Av', 'Av.', 'Av. J']) {
    fireEvent.change(field, { target: { value } });
    pause(250);
  }
  expect(asked).toEqual([]);
  expect(screen.queryByText('Sin resultados')).toBeNull();
  pause(250);
  expect(asked).toEqual(['Av. J']);
  expect(screen.getByText('Sin resultados')).toBeTruthy();
  jest.useRealTimers();
});
