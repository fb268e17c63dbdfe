import { getDataDB, sendAlert } from '../builtInFunctions';
import type { OrderMember } from '../checkout/orderRecord';
import { readForPage } from '../components/pageData';
import { controls } from '../controlIds';
import {
  compute,
  dbPath,
  input,
  item,
  itemId,
  last,
  on,
  result,
  returnValue,
  template,
  userId,
  withId,
} from '../dsl';
import { pages } from '../pageIds';
import { runCode } from '../scripts';
import { fillList, hide, push, show, when } from '../steps';
import { money, timeText } from '../texts';

import { readTimes } from './times.script';

const { date, empty, failed, isNew, item: row, list, number, total } = controls.orders;

const order = (member: OrderMember) => item(member);

/** False only for the order just placed, whose id the page gets as `pedido`. */
const isOlder = compute(
  when(itemId, '==', input('pedido'), [returnValue(false)], [returnValue(true)]),
);

export const showOrders = readForPage(
  { waiting: list, failed },
  getDataDB(
    { pathOnDb: dbPath(['Pedidos']), orderBy: 'Cliente id', filter: userId },
    {
      onNoData: [hide(list), show(empty)],
      successProcess: [
        hide(empty),
        runCode(readTimes, { records: result(), time: 'Time pedido' }),
        fillList(
          last(),
          {
            page: pages.orders,
            list,
            orderBy: 'Time pedido',
            reverse: true,
            controls: {
              [row]: { props: { isHidden: false }, events: [on('onPress', openOrder())] },
              [isNew]: { props: { isHidden: isOlder } },
              [number]: {
                props: {
                  text: template('Orden # ${folio}', { folio: order('Folio') }),
                },
              },
              [date]: { props: { text: timeText(order('Time pedido'), 'DD/MM/YY HH:mm') } },
              [total]: { props: { text: money(order('Total')) } },
            },
          },
          [show(list)],
        ),
      ],
    },
  ),
);

function openOrder() {
  return when(
    order('recogerTienda'),
    '==',
    true,
    [push(pages.pickupOrder, { id: itemId })],
    [push(pages.deliveryOrder, { id: itemId })],
  );
}

/** Tells shoppers who order outside the opening hours when the store opens. */
export const tellOpening = withId(
  'func_8zXuEkY5GCTBo4AimxxdJx',
  when(input('dentro_del_horario'), '==', false, [
    sendAlert({
      title: 'Solicitud fuera del horario',
      subtitle:
        'Muchas gracias por realizar tu pedido, te estaremos atendiendo a partir de las 9:00 am',
    }),
  ]),
  'alerta fuera del horario',
);
