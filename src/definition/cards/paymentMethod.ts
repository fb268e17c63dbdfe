import { concat } from '../builtInFunctions';
import { markTab } from '../components/choice';
import { packed } from '../components/packedPictures';
import { controls } from '../controlIds';
import {
  call,
  compute,
  input,
  literal,
  mapValues,
  memberData,
  out,
  result,
  returnValue,
  runCallback,
  withId,
  type Step,
  type Steps,
  type Value,
} from '../dsl';
import { processes, type Bodies } from '../processes';
import { choose, closeLoader, hide, ifEmpty, modify, show, when } from '../steps';

const { cards, checkout, confirmation } = controls;

// ---------- the payment method, on several pages and in the checkout page's sheet

const BRANDS = ['american_express', 'carnet', 'mastercard', 'visa'] as const;
/** Fixed ids of the steps that show a payment method, see `withId`. */
type KnownIds = Partial<Record<'own' | 'sheet' | 'then', string>>;

interface MethodText {
  id: string;
  /** Id of the page's text that shows the payment method. */
  own: string;
  /** The card number to show if the member pays with a saved card. */
  number: Value;
  then?: Step;
  /** Fixed ids of the steps for each card brand. `onDefault` is for all other payment methods. */
  ids?: Partial<Record<(typeof BRANDS)[number] | 'onDefault', KnownIds>>;
}

const methodOnConfirmation = methodText({
  id: 'func_2CJxTAhvuoEbbCHBCKvFGr',
  own: confirmation.payment,
  number: hiddenNumber('func_uYpf5F2Lfsg19pBFkHdTKM', 'func_9otViydYk8kDPVLuPf8Eid'),
  // keeps the loader open until the total is known, so that nobody confirms an unknown amount
  then: ifEmpty(input('Total'), undefined, [closeLoader()]),
  ids: {
    american_express: { then: 'func_vRL7xfrDDxiR6mHHh4i8pH' },
    mastercard: { then: 'func_vsoWnKpqSgZpEDFsApVMKB' },
    visa: { own: 'func_vSh9DZaUmmEh6ULNMQVPkt' },
    onDefault: { sheet: 'func_vb5GHuRgPiTZWnP9mUaPot' },
  },
});

export const showMethodOnCards = methodText({
  id: 'func_3yuipWSvZWhY1E5Mm3DJAa',
  own: cards.method,
  number: hiddenNumber('func_8XEokxC16KUy9adQBC32Kw', 'func_dKpiBmLV2twVbH7xLaqidg'),
  then: closeLoader(),
  ids: {
    american_express: { sheet: 'func_vveZFVcWgoguH3eWCSE6MU' },
    carnet: { sheet: 'func_wVC1a8wdZWGTkrstTcBwxu' },
    onDefault: { then: 'gWnLWzbWMxWJzuAxYTTDtn' },
  },
});
export const showMethodOnCheckout = methodText({
  id: 'func_9f5Cgyg8A8TVcVZhCRvYgK',
  own: checkout.payment,
  number: hiddenNumber('func_tBanPGVtWSkMxDyJtqU5iF', 'func_pHcQtaa27ZCSCwRY7wKXWD'),
});

function methodText({ id, own, number, then, ids = {} }: MethodText) {
  const write = (text: Value, known: KnownIds = {}): Steps => [
    withId(known.own, modify(own, 'text', text)),
    withId(known.sheet, modify(checkout.sheetPayment, 'text', text)),
    ...(then ? [withId(known.then, then)] : []),
  ];
  const cases = BRANDS.map((brand) => [brand, write(number, ids[brand])]);
  return withId(
    id,
    choose(
      memberData('brand'),
      Object.fromEntries(cases),
      write(memberData('brand'), ids.onDefault),
    ),
    'Método de pago',
  );
}

/** The member's card number, of which only the last digits are visible. */
function hiddenNumber(joined: string, answer: string) {
  return compute(
    withId(
      joined,
      concat({ value1: '**** **** **** ', value2: memberData('last4') }),
      'num tarjeta',
    ),
    withId(answer, returnValue(out(joined))),
  );
}

/** Marks cash or card terminal as chosen, if the member pays the driver. */
export const markPayOnDelivery = ({ cash, terminal }: Record<'cash' | 'terminal', string>): Steps =>
  Object.entries({ efectivo: cash, terminal }).map(([method, tab]) =>
    when(memberData('brand'), '==', method, markTab(tab, true), markTab(tab, false)),
  );

export const showMethodPicture = (...pictures: string[]) =>
  call(
    processes.paymentIcon,
    { Metodo: memberData('brand') },
    { onIcono: pictures.map((picture) => modify(picture, 'src', result())) },
  );

const PICTURES = {
  american_express: packed.americanExpress,
  carnet: packed.card,
  efectivo: packed.cash,
  mastercard: packed.mastercard,
  terminal: packed.terminal,
  visa: packed.visa,
};

export const bodies: Bodies = {
  paymentIcon: [
    choose(
      input('Metodo'),
      mapValues(PICTURES, (picture) => [runCallback('onIcono', literal(picture))]),
      [runCallback('onIcono', literal(packed.card))],
    ),
  ],
};

// ---------- the field for the amount in cash, for which the driver brings change

export const cashChangeField = (id: string, box: string, otherwise: Steps) =>
  withId(
    id,
    when(memberData('brand'), '==', 'efectivo', [show(box)], otherwise),
    'Ocultar campo feria si es efectivo',
  );

const showChangeField = cashChangeField('func_6wmYGGjUXzrb4dqzAFQYUF', confirmation.changeBox, [
  hide(confirmation.changeBox),
  withId('func_h8pYLCRHdtBEi1xKCjtmL5', modify(confirmation.change, 'value', ''), 'borrar feria'),
]);

/** The confirmation page runs these steps by their ids. */
export const handlers: Steps = [methodOnConfirmation, showChangeField];
