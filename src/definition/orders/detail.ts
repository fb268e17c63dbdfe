import { addressOf, buildSettings } from '@/shell/buildSettings';

import { arithmetic, forEach, getDataDB } from '../builtInFunctions';
import type { Line } from '../cart/line';
import { openOrderLine } from '../catalogue/openProduct';
import type { OrderMember } from '../checkout/orderRecord';
import { readForPage, resetToLoading } from '../components/pageData';
import { controls } from '../controlIds';
import type { ControlProperty } from '../controlRecords';
import {
  as,
  call,
  compute,
  control,
  dbPath,
  input,
  item,
  last,
  on,
  out,
  returnValue,
  withCustomName,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { recordId } from '../ids';
import { pages } from '../pageIds';
import { processes } from '../processes';
import {
  closeLoader,
  endWithAlert,
  fillList,
  hide,
  ifEmpty,
  modify,
  openLoader,
  push,
  set,
  show,
  toast,
  when,
} from '../steps';
import { money, timeText, titleCase } from '../texts';

import type { ChatField } from './chat';

const { deliveryOrder, pickupOrder } = controls;
type OrderPage = Omit<typeof pickupOrder, 'address'>;
/** Returns a field of the order that the page has read. */
type Read = (member: OrderMember) => Value;

/** Hides the previous order until the new one has loaded: all orders share the same controls. */
const hideLastOrder = (page: OrderPage) =>
  withId(
    recordId(`last order of ${page.folio}`),
    when(control(page.folio, 'text'), '!=', input('Folio'), [
      hide(page.content),
      ...resetToLoading(page),
    ]),
  );

const readOrder = ({ waiting }: OrderPage, successProcess: Steps) =>
  getDataDB(
    { pathOnDb: dbPath(['Pedidos', input('id')]), isRealTime: true },
    { onNoData: [hide(waiting), toast('No encontramos este pedido')], successProcess },
  );

/** Shows what delivery and pickup orders have in common. */
const showFacts = (order: Read, page: OrderPage): Steps => [
  set('Folio', order('Folio')),
  set('Negocio id', order('Negocio id')),
  set('Negocio nombre', order('sucursal')),
  set('Productos', order('Productos')),
  modify(page.branch, 'text', order('sucursal')),
  withCustomName('Folio', modify(page.folio, 'text', order('Folio'))),
  modify(page.total, 'text', money(order('Total'))),
  modify(page.shipping, 'text', money(order('Envio'))),
  withCustomName('Pago', modify(page.payment, 'text', order('Pago'))),
];

const line = (member: keyof Line) => item(member);

const showLines = (lines: Value, page: string, ids: OrderPage, name: Value) =>
  fillList(
    lines,
    {
      page,
      list: ids.products,
      controls: {
        [ids.productItem]: { events: [on('onPress', ...openOrderLine)] },
        [ids.productQuantity]: { props: { text: line('Cantidad') } },
        [ids.productName]: { props: { text: name } },
        [ids.productPrice]: { props: { text: money(line('Total')) } },
      },
    },
    [hide(ids.waiting), show(ids.content)],
  );

const modifyMap = (map: string, values: Record<string, Value>): Steps =>
  Object.entries(values).map(([property, value]) =>
    modify(map, property as ControlProperty, value),
  );

/** Properties of the map that mark the branch and let the route end there. */
const branchOnMap = (order: Read): Record<string, Value> => ({
  ...marker('1', 'tienda', 'Tu tienda', [order('latitude negocio'), order('longitude negocio')]),
  'routes.destination.latitude': order('latitude negocio'),
  'routes.destination.longitude': order('longitude negocio'),
});

function marker(key: string, picture: string, title: string, place: [Value, Value]) {
  return {
    [`markers.${key}.latitude`]: place[0],
    [`markers.${key}.longitude`]: place[1],
    [`markers.${key}.image`]: `${addressOf(buildSettings.pictures.base)}/pin-${picture}.png`,
    [`markers.${key}.title`]: title,
    [`markers.${key}.width`]: 40,
    [`markers.${key}.height`]: 50,
  };
}

/**
 * Page value: the number of unread messages. The chat can open as soon as this value exists, so the
 * values that the chat needs are set first.
 */
const UNREAD = 'Mensajes sin leer';

export const openOrderChat: Steps = [
  ifEmpty(
    input(UNREAD),
    [toast('El chat se abre en cuanto carga tu pedido')],
    [
      push(pages.chat, {
        'Negocio id': input('Negocio id'),
        'Nombre Negocio': input('Negocio nombre'),
        'Repartidor id': input('Repartidor id'),
        'id orden': input('id'),
      }),
    ],
  ),
];

/** The loader keeps a second tap from adding the products again, which would change the toast. */
export const orderAgain: Steps = [
  openLoader(),
  call(
    processes.orderAgain,
    { Carrito: input('Productos') },
    { onOk: [closeLoader()], onError: [endWithAlert('Intentelo nuevamente')] },
  ),
];

// ---------- delivery

const ORDER = 'func_1Bn8XTvGck3VZZUcsKXM9h';
const delivered: Read = (member) => out(ORDER, member);

const FULL_TIME = 'DD-MM-YYYY HH:mm:ss';

export const followDelivery: Steps = [
  hideLastOrder(deliveryOrder),
  ...readForPage(
    deliveryOrder,
    withId(
      ORDER,
      readOrder(deliveryOrder, [
        ...showFacts(delivered, deliveryOrder),
        modify(deliveryOrder.stage, 'text', delivered('Status')),
        modify(deliveryOrder.requested, 'text', timeText(delivered('Time pedido'), FULL_TIME)),
        set('Repartidor id', delivered('Repartidor id')),
        ...showUnread(),
        ...showRoute(),
        showStage('TimeEnProceso', deliveryOrder.inProcess, deliveryOrder.isInProcess),
        showStage('TimeEnRuta', deliveryOrder.onRoute, deliveryOrder.isOnRoute),
        showStage('TimeConcluido', deliveryOrder.delivered, deliveryOrder.isDelivered),
        showLines(
          delivered('Productos'),
          pages.deliveryOrder,
          deliveryOrder,
          titleCase(line('Nombre')),
        ),
      ]),
    ),
  ),
];

/**
 * Counts unread messages. None of the steps may be asynchronous: if the counts for two updates of
 * the order overlapped, the total would be too high.
 */
function showUnread(): Steps {
  return [
    set(UNREAD, '0'),
    countUnread('Chat usuario restaurante'),
    countUnread('Chat usuario repartidor'),
    modify(deliveryOrder.chat, 'badgeText', input(UNREAD)),
  ];
}

function countUnread(chat: ChatField) {
  const count = [
    arithmetic({ a: input(UNREAD), b: '1', operator: '+' }),
    set(UNREAD, last()),
    returnValue(),
  ];
  return as(
    chat,
    forEach(
      { collection: delivered(chat), sync: 'sync' },
      { onIteration: [when(out(chat, 'item.Leido'), '==', false, count, [returnValue()])] },
    ),
  );
}

function showRoute() {
  return modifyMap(deliveryOrder.map, {
    'region.latitude': middle(
      'latitude',
      'func_v8ebyExSnU2sccyoeUPbWi',
      'func_i59WPpTdEgfQK86DpGSZo8',
    ),
    'region.longitude': middle(
      'longitude',
      'func_fRFtiGWkr8sxc6KafibCDg',
      'func_poat2sL5G6pbVpqZuVQTTt',
      'func_13ZvJZXe4Y3LVtMnFEawm2',
    ),
    ...marker('0', 'casa', 'Tu dirección', [delivered('latitude'), delivered('longitude')]),
    'routes.origin.latitude': delivered('latitude'),
    'routes.origin.longitude': delivered('longitude'),
    ...branchOnMap(delivered),
  });
}

/**
 * Returns the latitude or longitude halfway between shopper and branch. If only one of them has a
 * position, returns that.
 */
function middle(member: 'latitude' | 'longitude', sum: string, half: string, answered?: string) {
  const [shopper, branch] = [delivered(member), delivered(`${member} negocio`)];
  const isPlace = (place: Value, yes: Steps, no: Steps) => when(place, '<=', 180, yes, no);
  const between = [
    withId(sum, arithmetic({ a: shopper, b: branch, operator: '+' })),
    withId(half, arithmetic({ a: last(), b: 2, operator: '/' })),
    withId(answered, returnValue(last())),
  ];
  return compute(
    isPlace(shopper, [isPlace(branch, between, [returnValue(shopper)])], [returnValue(branch)]),
  );
}

function showStage(field: OrderMember, time: string, reached: string) {
  return withCustomName(
    field,
    ifEmpty(
      delivered(field),
      [modify(time, 'text', '-'), hide(reached)],
      [modify(time, 'text', timeText(delivered(field), FULL_TIME)), show(reached)],
    ),
  );
}

// ---------- pickup

const pickedUp: Read = (member) => out('order', member);

export const followPickup: Steps = [
  hideLastOrder(pickupOrder),
  ...readForPage(
    pickupOrder,
    as(
      'order',
      readOrder(pickupOrder, [
        ...showFacts(pickedUp, pickupOrder),
        modify(pickupOrder.address, 'text', pickedUp('Negocio direccion')),
        set(UNREAD, '0'),
        modify(pickupOrder.chat, 'badgeText', input(UNREAD)),
        ...modifyMap(pickupOrder.map, {
          'region.latitude': pickedUp('latitude negocio'),
          'region.longitude': pickedUp('longitude negocio'),
          ...branchOnMap(pickedUp),
          zoom: '0.02',
        }),
        showLines(pickedUp('Productos'), pages.pickupOrder, pickupOrder, line('Nombre')),
      ]),
    ),
  ),
];
