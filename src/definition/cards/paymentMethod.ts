import {
  answer,
  call,
  compute,
  custom,
  give,
  given,
  input,
  literal,
  out,
  result,
  run,
  type Steps,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import { packed } from '../pages/packedPictures';
import { processes, type Bodies } from '../processes';
import { choose, hide, modify, show, when } from '../steps';

const { archive, cards, checkout, confirmation } = controls;

// ---------- how the member pays, on the page and in the sheet of the checkout page

const BRANDS = ['american_express', 'carnet', 'mastercard', 'visa'];

/** The last digits of the member's card behind stars. */
const hiddenNumber = (joined: string, given: string) => compute(run(joined), run(given));

const methodText = (id: string, own: string, number: Value, then: Steps = []) => {
  const write = (text: Value): Steps => [
    modify(own, 'text', text),
    modify(checkout.sheetPayment, 'text', text),
    ...then,
  ];
  const cases = BRANDS.map((brand) => [brand, { is: brand, then: write(number) }]);
  return given(
    id,
    choose(custom('brand'), Object.fromEntries(cases), write(custom('brand'))),
    'Método de pago',
  );
};

const methodTexts: Steps = [
  methodText(
    'func_2CJxTAhvuoEbbCHBCKvFGr',
    confirmation.payment,
    hiddenNumber('func_uYpf5F2Lfsg19pBFkHdTKM', 'func_9otViydYk8kDPVLuPf8Eid'),
    [call(processes.hideLoader)],
  ),
  methodText(
    'func_3yuipWSvZWhY1E5Mm3DJAa',
    cards.method,
    hiddenNumber('func_8XEokxC16KUy9adQBC32Kw', 'func_dKpiBmLV2twVbH7xLaqidg'),
    [call(processes.hideLoader)],
  ),
  methodText(
    'func_9f5Cgyg8A8TVcVZhCRvYgK',
    checkout.payment,
    hiddenNumber('func_tBanPGVtWSkMxDyJtqU5iF', 'func_pHcQtaa27ZCSCwRY7wKXWD'),
  ),
  given('func_9otViydYk8kDPVLuPf8Eid', give(out('func_uYpf5F2Lfsg19pBFkHdTKM'))),
  given('func_dKpiBmLV2twVbH7xLaqidg', give(out('func_8XEokxC16KUy9adQBC32Kw'))),
  given('func_pHcQtaa27ZCSCwRY7wKXWD', give(out('func_tBanPGVtWSkMxDyJtqU5iF'))),
  given('func_ettMLLubFwPeTqeDGDXbK', give(out('func_cejkSKQjNiDiv99sFj3Dge'))),
];

export const showMethodPicture = (...pictures: string[]) =>
  call(
    processes.paymentIcon,
    { Metodo: custom('brand') },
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
      Object.fromEntries(
        Object.entries(PICTURES).map(([method, picture]) => [
          method,
          { is: method, then: [answer('onIcono', literal(picture))] },
        ]),
      ),
      [answer('onIcono', literal(packed.card))],
    ),
  ],
};

// ---------- the field for the change that the driver should bring

const changeField = (id: string, box: string, otherwise: Steps) =>
  given(
    id,
    when(custom('brand'), '==', 'efectivo', [show(box)], otherwise),
    'Ocultar campo feria si es efectivo',
  );

const changeFields: Steps = [
  changeField('func_6wmYGGjUXzrb4dqzAFQYUF', confirmation.changeBox, [
    hide(confirmation.changeBox),
    run('func_h8pYLCRHdtBEi1xKCjtmL5'), // what was typed there
  ]),
  changeField('func_9CdmJ4pEnZ9JLpkftw2QMA', archive.changeBoxB, [
    given('func_wtttTVDhmYg7kJSEjCr2zj', hide(archive.changeBoxB)),
  ]),
  changeField('func_oNjUtD2D1J5NaHeGHst7J9', archive.changeBoxC, [
    given('func_wJLN8EMRgWsfj5URLY5zdn', hide(archive.changeBoxC)),
  ]),
];

export const handlers: Steps = [...methodTexts, ...changeFields];
