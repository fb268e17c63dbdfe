import { useEffect, useRef, useState } from 'react';
import type { GooglePlaceData } from 'react-native-google-places-autocomplete';

import { noResponseError } from '@/shell/async';
import { httpClient } from '@/shell/httpClient';
import { showToast } from '@/shell/platform/toast';

import type { PlaceSearchProps } from './PlaceSearch';

const showMessage = (message: string) =>
  showToast({ message, duration: 'long', gravity: 'bottom' });
export const showFailure = () => showMessage(noResponseError().message);

async function readDetails(place: GooglePlaceData, { query, requestUrl }: PlaceSearchProps) {
  const { key, language, sessiontoken } = query as Record<string, string>;
  const { data } = await httpClient.request({
    url: `${requestUrl?.url}/place/details/json`,
    params: { placeid: place.place_id, key, language, sessiontoken },
  });
  return data.status === 'OK' ? data.result : undefined;
}

/** Loads the location of a chosen suggestion. Until it arrives, typing cancels the choice. */
export function usePlaceDetails(props: PlaceSearchProps) {
  const [asked, setAsked] = useState<GooglePlaceData>();
  const newest = useRef(asked);
  const ask = (place?: GooglePlaceData) => setAsked((newest.current = place));
  useEffect(() => () => void (newest.current = undefined), []);

  const choose = async (place: GooglePlaceData) => {
    ask(place);
    const details = await readDetails(place, props).catch(() => 'unanswered' as const);
    if (newest.current !== place) return;
    ask(undefined);
    if (details === 'unanswered') showFailure();
    else if (details) props.onPress?.(place, details);
    else showMessage('No encontramos esta dirección');
  };
  // Ignores the chosen suggestion itself, which phones also report as typed text.
  const type = (text: string) => void (text !== newest.current?.description && ask(undefined));
  return { isAsked: !!asked, choose, type };
}
