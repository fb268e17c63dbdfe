import { pageStyle, pageTitle, text, topBarWithOnBack, view } from '../components/elements';
import { goBackOr } from '../components/goBackOr';
import { placeField, wayToPlace } from '../components/place';
import { controls } from '../controlIds';
import { event } from '../dsl';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { push, replace } from '../steps';

/** Lets shoppers who do not share their phone's position search for their address. */
export const page: PageSource = {
  id: pages.manualAddress,
  tag: 'page',
  style: pageStyle(),
  topNavigationBar: topBarWithOnBack(goBackOr(pages.manualAddress, [replace(pages.location)]), ''),
  controls: [
    view(
      { padding: [8, 24, 24, 24] },
      pageTitle('¿A dónde llevamos tu pedido?'),
      text('Busca tu dirección y te asignamos la sucursal más cercana.', {
        color: 'black.600',
        margin: [8, 0, 24, 0],
      }),
      placeField('Busca tu calle o colonia', controls.manualAddress.place, [
        replace(pages.deliveryLocation, {
          direccion: event('formattedAddress'),
          latitude: event('location.latitude'),
          longitude: event('location.longitude'),
        }),
      ]),
      view(
        { padding: [12, 0, 0, 0] },
        wayToPlace('storefront', 'Elegir sucursal', 'Mira todas nuestras tiendas', [
          push(pages.branches),
        ]),
      ),
    ),
  ],
};
