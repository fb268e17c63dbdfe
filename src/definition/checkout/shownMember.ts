import { driverTexts } from '../branches/addressRecord';
import { controls } from '../controlIds';
import {
  compute,
  input,
  memberData,
  object,
  returnValue,
  run,
  withId,
  type MemberKey,
  type Steps,
} from '../dsl';
import { pages } from '../pageIds';
import { hide, ifEmpty, modify, push, set, show, when } from '../steps';

const { confirmation } = controls;

/** Id of the step that returns the delivery address or, for pickup, "Recoger en tienda". */
export const DESTINATION = 'hmzw1yaj96UUBYkrx1hdF5';
const SHOW_PAYMENT_METHOD = 'func_2CJxTAhvuoEbbCHBCKvFGr';

/** Clears the total, so that it is recalculated with the delivery cost of the new address. */
export const changeOrderAddress: Steps = [
  set('Total', ''),
  push(pages.addresses, { cart_process: true }),
];

/** The member's data that the confirmation page shows and the order contains. */
const SHOWN = [
  'brand',
  'direccion',
  'distancia',
  'latitude',
  'longitude',
  'pago default',
  'recogerTienda',
  'sucursal',
  'sucursal nombre',
  ...driverTexts.map(({ member }) => member),
] as const satisfies readonly MemberKey[];

export type ShownKey = (typeof SHOWN)[number];

const PAGE_VALUE = 'socio';
export const shownMember = input(PAGE_VALUE);

/**
 * Shows the member's data and keeps a copy, so that the order contains what the page shows, even if
 * she changes her data on another phone.
 */
export const showMember: Steps = [
  set(PAGE_VALUE, object(Object.fromEntries(SHOWN.map((key) => [key, memberData(key)])))),
  set(
    'direccion',
    compute(
      withId(
        DESTINATION,
        when(
          memberData('recogerTienda'),
          '==',
          true,
          [
            withId(
              'func_fRnYQcmBS64X3MHtNTPtvq',
              returnValue('Recoger en tienda'),
              'recoger en tienda',
            ),
          ],
          [
            ifEmpty(
              memberData('direccion'),
              [returnValue('Agregar una direccion')],
              [returnValue(memberData('direccion'))],
            ),
          ],
        ),
      ),
    ),
  ),
  withId(
    'func_2reLinnRDFsW8y2mhdoR1N',
    modify(confirmation.address, 'text', input('direccion')),
    'direccion entrega',
  ),
  when(
    memberData('recogerTienda'),
    '==',
    true,
    [
      modify(confirmation.branch, 'text', memberData('sucursal nombre')),
      show(confirmation.branchRow),
      hide(confirmation.timeRow),
    ],
    [hide(confirmation.branchRow), show(confirmation.timeRow)],
  ),
  run(SHOW_PAYMENT_METHOD),
];
