import {
  bottomBar,
  button,
  card,
  heading,
  list,
  pageStyle,
  row,
  scroll,
  text,
  tile,
  topBar,
  view,
} from '../components/elements';
import { infoRow } from '../components/infoRow';
import { failureView, waitingView } from '../components/pageData';
import { placeMap } from '../components/place';
import { controls } from '../controlIds';
import { on, run } from '../dsl';
import { callBusiness, showBusiness } from '../orders/business';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { hide, show } from '../steps';

const { business } = controls;

const DAY_HEIGHT = 32;

const hours = card(
  { id: business.hoursCard, isHidden: true, margin: [12, 16, 16, 16], padding: [16, 16, 12, 16] },
  heading('Horario', { margin: [0, 0, 8, 0] }),
  list(
    { id: business.hours, width: '100%', height: 7 * DAY_HEIGHT },
    row(
      { height: DAY_HEIGHT, justify: 'between' },
      text('', { id: business.hoursDay }),
      text('', { id: business.hoursTime }),
    ),
  ),
);

export const page: PageSource = {
  id: pages.business,
  tag: 'page',
  style: pageStyle('black.50'),
  topNavigationBar: topBar('Tu tienda'),
  events: [
    on('onFirstLoad', hide(business.content), show(business.waiting)),
    on('onLoad', ...showBusiness),
  ],
  controls: [
    waitingView(business.waiting, 'storefront', 'Buscando tu tienda…'),
    failureView(business.failed, showBusiness.map(run)),
    view(
      { id: business.content, isHidden: true, absolute: { left: 0, top: 0, right: 0, bottom: 0 } },
      scroll(
        { absolute: { left: 0, top: 0, right: 0, bottom: 84 } },
        view({ height: 216 }, placeMap(business.map)),
        card(
          { margin: [16, 16, 0, 16], padding: [16, 0, 8, 0] },
          heading('', { id: business.name, size: 24, margin: [0, 16, 8, 16] }),
          infoRow({ lead: tile('place'), caption: 'Dirección', id: business.address }),
          infoRow({
            lead: tile('phone'),
            caption: 'Teléfono',
            id: business.phone,
            line: true,
            onPress: callBusiness,
          }),
        ),
        hours,
      ),
      bottomBar(button('Llamar', { width: '100%', onPress: callBusiness })),
    ),
  ],
};
