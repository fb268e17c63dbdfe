import { openCardOfOrder } from '../account/clubCard';
import { showMethodPicture } from '../cards/paymentMethod';
import { showConfirmation } from '../checkout/confirmation';
import { applyCoupon } from '../checkout/coupons';
import { confirmOrder } from '../checkout/placement';
import { changeOrderAddress } from '../checkout/shownMember';
import {
  card,
  icon,
  pageStyle,
  picture,
  pressedByEnter,
  row,
  scroll,
  secondaryButton,
  text,
  topBarWithOnBack,
  view,
} from '../components/elements';
import { field, namedField } from '../components/field';
import { goBackOr } from '../components/goBackOr';
import { packed } from '../components/packedPictures';
import { amount, priceBar } from '../components/totals';
import { controls } from '../controlIds';
import { memberData, on, run } from '../dsl';
import { pages } from '../pageIds';
import type { ControlSource, PageSource } from '../pageSource';
import { modify, openLoader, replace, when } from '../steps';

const { confirmation } = controls;

/** Shows long texts in full: this is the last chance to check where the order goes. */
const fact = (lead: ControlSource, id: string, look: Parameters<typeof view>[0] = {}) =>
  view(
    { padding: [14, 16, 14, 52], ...look },
    view({ absolute: { left: 16, top: 12 } }, lead),
    text('', { id }),
  );

export const page: PageSource = {
  id: pages.confirmation,
  tag: 'page',
  style: pageStyle('black.50'),
  avoidKeboard: true,
  events: [
    on('onFirstLoad', modify(confirmation.coupon, 'value', '')),
    on('onLoad', ...showConfirmation, showMethodPicture(confirmation.paymentPicture)),
  ],
  topNavigationBar: topBarWithOnBack(
    goBackOr(pages.confirmation, [replace(pages.checkout)]),
    'Confirma tu pedido',
  ),
  controls: [
    scroll(
      { absolute: { left: 0, top: 0, right: 0, bottom: 84 } },
      card(
        { margin: [16, 16, 0, 16], padding: [8, 0] },
        fact(icon('place', { color: 'primary.500' }), confirmation.address, {
          events: [
            on('onPress', when(memberData('recogerTienda'), '!=', true, changeOrderAddress)),
          ],
        }),
        fact(icon('schedule', { color: 'primary.500' }), confirmation.deliveryTime, {
          id: confirmation.timeRow,
        }),
        fact(icon('storefront', { color: 'primary.500' }), confirmation.branch, {
          id: confirmation.branchRow,
          isHidden: true,
        }),
        fact(
          picture(packed.cash, {
            id: confirmation.paymentPicture,
            width: 24,
            height: 24,
            radius: 6,
          }),
          confirmation.payment,
        ),
      ),
      card(
        { padding: 16 },
        view(
          { id: confirmation.changeBox },
          ...namedField('¿Con cuánto pagas?', {
            id: confirmation.change,
            hint: 'Ej. $500',
            icon: 'payments',
            keyboardType: 'number-pad',
            margin: [0, 0, 16, 0],
          }),
        ),
        ...namedField('Notas para tu pedido', {
          id: confirmation.notes,
          hint: 'Ej. tocar el timbre',
          icon: 'edit',
        }),
      ),
      card(
        { padding: 16 },
        row(
          { justify: 'between' },
          field({
            id: confirmation.coupon,
            hint: 'Cupón',
            textFieldConfig: { charMax: 40 },
            icon: 'local_offer',
            width: '64%',
            autoComplete: 'off',
            submit: confirmation.applyCoupon,
          }),
          secondaryButton('Aplicar', {
            ...pressedByEnter(confirmation.applyCoupon, [openLoader(), run(applyCoupon)]),
            width: '32%',
          }),
        ),
        view(
          { margin: [16, 0, 0, 0] },
          row(
            { height: 44, padding: [0, 0, 0, 84], events: [on('onPress', openCardOfOrder)] },
            text('Tarjeta club'),
            icon('chevron_right', { color: 'black.500', absolute: { right: 0, top: 10 } }),
          ),
          picture(packed.clubCard, {
            id: confirmation.clubCard,
            label: 'Cambiar la tarjeta club',
            absolute: { top: 0, left: 0 },
            width: 72,
            height: 44,
            radius: 8,
            events: [on('onPress', openCardOfOrder)],
          }),
        ),
      ),
      view(
        { id: confirmation.totals, isHidden: true },
        card(
          { margin: [12, 16, 16, 16], padding: [16, 16, 8, 16] },
          amount('Subtotal', confirmation.subtotal),
          amount('Envío', confirmation.shipping),
        ),
      ),
    ),
    priceBar(confirmation.secondTotal, 'Confirmar', { onPress: confirmOrder, isGuarded: true }),
  ],
};
