import { pickDevicePlace, pickFoundPlace, pickOnMap } from '../branches/addressPicking';
import { pageStyle, topBar, view } from '../components/elements';
import { placeField, wayToPlace } from '../components/place';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { openLoader } from '../steps';

export const page: PageSource = {
  id: pages.addressSearch,
  tag: 'page',
  style: pageStyle(),
  topNavigationBar: topBar('Nueva dirección'),
  controls: [
    view(
      { padding: 16 },
      placeField('Busca tu calle o colonia', controls.addressSearch.place, [pickFoundPlace]),
      view(
        { padding: [12, 0, 0, 0] },
        wayToPlace('my_location', 'Usar mi ubicación', 'Buscamos la dirección donde estás', [
          openLoader(),
          pickDevicePlace,
        ]),
        wayToPlace('map', 'Elegir en el mapa', 'Mueve el mapa hasta tu puerta', [pickOnMap]),
      ),
    ),
  ],
};
