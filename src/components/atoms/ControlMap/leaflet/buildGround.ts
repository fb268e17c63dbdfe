import { gridLayer, tileLayer, type Coords, type Layer } from 'leaflet';

import { buildSettings } from '@/shell/buildSettings';

import type { MapLook } from '../types';

import { drawTownTile } from './drawTownTile';

/** Returns the fill colour of a map feature. The last matching rule wins. */
function colourOf(rules: MapLook['customMapStyle'] = [], feature: string | undefined) {
  const styler = rules.findLast(
    ({ featureType, elementType = '' }) =>
      featureType === feature && /^geometry(\.fill)?$/.test(elementType),
  )?.stylers[0];
  return styler && 'color' in styler ? styler.color : undefined;
}

/** Shows the tiles of the map service. Without a service, draws an invented town instead. */
export function buildGround({ customMapStyle }: MapLook): Layer {
  const { tiles, credit } = buildSettings.map;
  if (tiles) return tileLayer(tiles, { attribution: credit });
  const colours = {
    ground: colourOf(customMapStyle, undefined) ?? '#f0f0ee',
    road: colourOf(customMapStyle, 'road') ?? '#ffffff',
    park: colourOf(customMapStyle, 'poi.park') ?? '#d9ebd7',
    edge: colourOf(customMapStyle, 'transit.station') ?? '#e2e2df',
  };
  const createTile = (coords: Coords) => drawTownTile(coords, colours);
  const town = Object.assign(gridLayer(), { createTile });
  // Makes the tiles overlap. Otherwise browsers would show thin gaps between them at fractional
  // zoom levels.
  return town.on('tileload', ({ tile }) => {
    tile.style.width = tile.style.height = '256.5px';
  });
}
