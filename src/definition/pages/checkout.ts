import { ifBranchOpen } from '../branches/closedBranch';
import { toggleBottomMenu } from '../builtInFunctions';
import { markPayOnDelivery, showMethodOnCheckout, showMethodPicture } from '../cards/paymentMethod';
import { changePickup, SHOW_DELIVERY_OR_PICKUP, showSummary } from '../checkout/checkoutPage';
import { changeOrderAddress } from '../checkout/shownMember';
import {
  button,
  card,
  pageStyle,
  picture,
  row,
  scroll,
  sheet,
  text,
  tile,
  topBarWithOnBack,
  view,
} from '../components/elements';
import { goBackOr } from '../components/goBackOr';
import { infoRow } from '../components/infoRow';
import { packed } from '../components/packedPictures';
import { payOnDelivery } from '../components/payOnDelivery';
import { amount, buttonByPrice, total, totalsSheet } from '../components/totals';
import { controls } from '../controlIds';
import { memberData, on, run, type Steps } from '../dsl';
import { openConfirmation } from '../navigation';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { closeLoader, closeSheet, modify, push, replace } from '../steps';

const { checkout } = controls;

const toCards: Steps = [push(pages.cards)];

const showPayment: Steps = [
  ...markPayOnDelivery(checkout),
  showMethodOnCheckout,
  showMethodPicture(checkout.paymentPicture, checkout.sheetPaymentPicture),
];

const pickupChoice = (id: string) =>
  row(
    { height: 72, padding: [0, 16], justify: 'between' },
    // the label can be pressed too, because the switch alone is hard to hit
    row(
      { width: '78%', height: 72, events: [on('onPress', ...changePickup)] },
      tile('storefront'),
      text('Recoger en tienda', { bold: true, margin: [0, 0, 0, 12] }),
    ),
    { tag: 'switch', id, label: 'Recoger en tienda', events: [on('onChange', ...changePickup)] },
  );

const methodPicture = (id: string) =>
  picture(packed.cash, { id, width: 44, height: 44, radius: 14 });

export const page: PageSource = {
  id: pages.checkout,
  tag: 'page',
  style: pageStyle('black.50'),
  events: [
    on('onFirstLoad', closeSheet),
    on(
      'onLoad',
      run(SHOW_DELIVERY_OR_PICKUP),
      modify(checkout.branch, 'text', memberData('sucursal nombre')),
      ...showPayment,
      ...showSummary,
      ifBranchOpen(pages.checkout),
    ),
  ],
  topNavigationBar: topBarWithOnBack(
    goBackOr(pages.checkout, [replace(pages.home, { reload: true })]),
    'Tu pedido',
  ),
  controls: [
    scroll(
      { absolute: { left: 0, top: 0, right: 0, bottom: 196 } },
      card({ margin: [16, 16, 0, 16] }, pickupChoice(checkout.pickup)),
      view(
        { id: checkout.delivery },
        card(
          {},
          infoRow({
            lead: tile('place'),
            caption: 'Entregar en',
            id: checkout.address,
            onPress: changeOrderAddress,
          }),
          infoRow({ lead: tile('schedule'), id: checkout.deliveryTime, line: true }),
        ),
      ),
      view(
        { id: checkout.pickupSection, isHidden: true },
        card({}, infoRow({ lead: tile('place'), caption: 'Recoge en', id: checkout.branch })),
      ),
      card(
        { margin: [12, 16, 16, 16] },
        infoRow({
          lead: methodPicture(checkout.paymentPicture),
          caption: 'Método de pago',
          id: checkout.payment,
          onPress: toCards,
        }),
        payOnDelivery(checkout, [...showPayment, closeLoader()], { padding: [0, 16, 16, 16] }),
      ),
    ),
    totalsSheet(
      view(
        { events: [on('onPress', toggleBottomMenu())] },
        amount('Subtotal', checkout.subtotal),
        amount('Envío', checkout.shipping),
        total('Total', checkout.total),
      ),
      button('Continuar', { margin: [8, 0, 0, 0], onPress: openConfirmation }),
    ),
  ],
  bottomMenuSheet: sheet(
    'Resumen',
    view(
      { margin: [0, -16, 8, -16] },
      pickupChoice(checkout.sheetPickup),
      view(
        { id: checkout.sheetDelivery },
        infoRow({
          lead: tile('place'),
          caption: 'Tu dirección',
          id: checkout.sheetAddress,
          onPress: [closeSheet, ...changeOrderAddress],
        }),
      ),
      infoRow({
        lead: methodPicture(checkout.sheetPaymentPicture),
        caption: 'Método de pago',
        id: checkout.sheetPayment,
        onPress: [closeSheet, ...toCards],
      }),
    ),
    amount('Subtotal', checkout.sheetSubtotal),
    amount('Envío', checkout.sheetShipping),
    amount('Total', checkout.sheetTotal),
    row(
      { justify: 'between', margin: [8, 0, 0, 0] },
      text('', { id: checkout.secondTotal, size: 24, bold: true }),
      buttonByPrice('Continuar', { onPress: [closeSheet, ...openConfirmation] }),
    ),
  ),
};
