import { loadWhenDrawn } from '../loadWhenDrawn';

import type { PlaceSearchProps } from './PlaceSearch';

export const ControlGooglePlacesAutocomplete = loadWhenDrawn<PlaceSearchProps>(
  async () => (await import('./PlaceSearch')).PlaceSearch,
);
