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

/** Clears the total, so that it is recalculated with the delivery cost of the new address. */
export const chooseAddress: Steps = [
  set('Total', ''),
  push(pages.addresses, { cart_process: true }),
];

/** The member's data that the confirmation page shows and the order contains. */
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

/** Shows the data, and keeps a copy for the order: another phone may change them meanwhile. */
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
