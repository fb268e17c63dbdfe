import {
  compute,
  custom,
  give,
  given,
  input,
  object,
  run,
  type MemberKey,
  type Steps,
} from '../author';
import { controls } from '../controlIds';
import { pages } from '../pageIds';
import { hide, ifEmpty, modify, push, set, show, when } from '../steps';

const { confirmation } = controls;

/** Another address has another charge: the sums are made anew. */
export const chooseAddress: Steps = [
  set('Total', ''),
  push(pages.addresses, { cart_process: true }),
];

/** What the confirmation page says about the member, and the order with it. */
const SHOWN = [
  'brand',
  'direccion',
  'direccionNotas',
  'direccionReferencias',
  'distancia',
  'latitude',
  'longitude',
  'pago default',
  'recogerTienda',
  'sucursal',
  'sucursal nombre',
] as const satisfies readonly MemberKey[];

export type ShownKey = (typeof SHOWN)[number];

const PAGE_VALUE = 'socio';
export const shownMember = input(PAGE_VALUE);

/** The member's data can change while the page shows, by the other phone: the order does not. */
export const showMember: Steps = [
  set(PAGE_VALUE, object(Object.fromEntries(SHOWN.map((key) => [key, custom(key)])))),
  set(
    'direccion',
    compute(
      given(
        'hmzw1yaj96UUBYkrx1hdF5',
        when(
          custom('recogerTienda'),
          '==',
          true,
          [given('func_fRnYQcmBS64X3MHtNTPtvq', give('Recoger en tienda'), 'recoger en tienda')],
          [
            ifEmpty(
              custom('direccion'),
              [give('Agregar una direccion')],
              [give(custom('direccion'))],
            ),
          ],
        ),
      ),
    ),
  ),
  given(
    'func_2reLinnRDFsW8y2mhdoR1N',
    modify(confirmation.address, 'text', input('direccion')),
    'direccion entrega',
  ),
  when(
    custom('recogerTienda'),
    '==',
    true,
    [
      modify(confirmation.branch, 'text', custom('sucursal nombre')),
      show(confirmation.branchRow),
      hide(confirmation.timeRow),
    ],
    [hide(confirmation.branchRow), show(confirmation.timeRow)],
  ),
  run('func_2CJxTAhvuoEbbCHBCKvFGr'), // payment
];
