import type { GoogleMap } from '../controlRecords';
import { on, type AuthoredEvent, type Steps } from '../dsl';
import type { ControlSource, Source } from '../pageSource';

import { icon, text, tile, view, withMinHeight } from './elements';
import { fieldLook } from './field';
import { colourOf, styleOf } from './look';

/** An address search. It has no fixed height, because suggestions appear below the input. */
export const placeField = (hint: string, id: string, onChoice: Steps): ControlSource =>
  view(
    { width: '100%' },
    {
      id,
      tag: 'ionitem',
      placeHolder: hint,
      placesAutocomplete: true,
      components: 'country:mx',
      events: [on('onChange', ...onChoice)],
      style: {
        ...styleOf({ ...fieldLook, padding: [0, 15, 0, 45] }),
        placeHolderColor: colourOf('black.500'),
      },
    },
    icon('search', { size: 20, color: 'black.500', absolute: { left: 16, top: 16 } }),
  );

/** A row that offers a way to choose a place without typing, such as on the map. */
export const wayToPlace = (name: string, label: string, hint: string, steps: Steps) =>
  view(
    { padding: [14, 32, 14, 60], events: [on('onPress', ...steps)] },
    view({ absolute: { left: 0, top: 14 } }, tile(name)),
    withMinHeight(44, text(label, { bold: true }), text(hint, { size: 14, color: 'black.600' })),
    icon('chevron_right', { color: 'black.500', absolute: { right: 0, top: 24 } }),
  );

type MapMembers = Pick<Source<GoogleMap>, 'isDisabled' | 'showCurrentLocationPointer'>;

/** A map with a marker fixed to its centre, which is the chosen place. */
export const placeMap = (
  id: string,
  { events, ...members }: MapMembers & { events?: AuthoredEvent<'onRegionChangeComplete'>[] } = {},
): ControlSource => ({
  id,
  tag: 'map',
  zoom: '0.007',
  shouldShowCentralIcon: true,
  style: { width: { unit: '%', value: 100 }, height: { unit: '%', value: 100 } },
  ...members,
  events,
});
