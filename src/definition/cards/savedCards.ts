import {
  answer,
  as,
  call,
  colour,
  compute,
  custom,
  give,
  given,
  input,
  item,
  literal,
  object,
  on,
  out,
  result,
  run,
  self,
  template,
  type Steps,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import { recordId } from '../ids';
import { setAppValue, setUserCustomData } from '../kinds';
import { pages } from '../pageIds';
import { packed } from '../pieces/packedPictures';
import { showData, showFailure } from '../pieces/pageData';
import { processes, type Bodies } from '../processes';
import { conekta } from '../services/conekta';
import {
  back,
  closeLoader,
  fillList,
  hide,
  ifEmpty,
  modify,
  openLoader,
  replace,
  runScript,
  show,
  tell,
  when,
} from '../steps';

import { showMethodOnCards } from './paymentMethod';

const { cards } = controls;

// ---------- the method that pays the next order

type Method = Partial<Record<'brand' | 'id pago' | 'last4', Value>>;

const setMethod = (method: Method, failure: string, then: Steps) =>
  call(processes.setPaymentMethod, method, { Error: [tell(failure, result())], Exito: then });

const withoutCard = (method: string, then: Steps) =>
  setMethod({ brand: method, 'id pago': method }, 'Error al actualizar método de pago', then);

export const payInCash = (then: Steps) => withoutCard('efectivo', then);
export const payByTerminal = (then: Steps) => withoutCard('terminal', then);

const payWithCard = setMethod(
  { brand: item('brand'), 'id pago': item('id'), last4: item('last4') },
  'No se pudo actualizar el método de pago',
  [closeLoader(), back()],
);

// ---------- the member's cards

const CARDS = recordId('saved cards');
/** The cards as the shopper has seen them last. */
export const KNOWN_CARDS = 'tarjetas';

const NOT_DELETED = 'Error al eliminar la tarjeta';

/** The service refuses to delete a card twice: after a lost answer it is gone all the same. */
const whenGone = (gone: Steps, there: Steps) =>
  call(
    processes.listCards,
    { conekta_id: custom('conektaID') },
    {
      onError: there,
      onSucces: [
        runScript(
          "corvane.fn.callCallback((args.cards || []).some(({ id }) => id === args.id) ? 'there' : 'gone');",
          { cards: result(), id: item('id') },
          { gone, there },
        ),
      ],
    },
  );

const deleteCard = (then: Steps) =>
  as(
    'deletion',
    conekta.deleteCard(
      { 'Id Cliente': custom('conektaID'), 'Id Tarjeta': item('id') },
      {
        error: [
          ifEmpty(
            out('deletion', 'details'),
            [tell(NOT_DELETED, 'Revisa tu conexión a internet')],
            [whenGone(then, [run(CARDS), tell(NOT_DELETED, out('deletion', 'details.0.message'))])],
          ),
        ],
        success: then,
      },
    ),
  );

/** The card that pays by default must not stay behind: cash takes its place first. */
const removeCard: Steps = [
  openLoader(),
  when(
    custom('last4'),
    '==',
    item('last4'),
    [payInCash([showMethodOnCards, deleteCard([replace(pages.checkout), closeLoader()])])],
    [deleteCard([run(CARDS)])],
  ),
];

const frame = (id: string) =>
  given(
    id,
    when(
      item('id'),
      '==',
      custom('pago default'),
      [modify(self, 'style.borderColor', colour('palette:secondary:700:1'))],
      [modify(self, 'style.borderColor', colour('palette:black:100:1'))],
    ),
  );

const place = { waiting: cards.list, failed: cards.failed };
const NOT_LISTED = 'No se pudieron listar las tarjetas';

const listCards = call(
  processes.listCards,
  { conekta_id: custom('conektaID') },
  {
    onError: [...showFailure(place), tell('Error', NOT_LISTED)],
    onSucces: [
      // a list that is left while it fills never tells that it is done
      closeLoader(),
      ...showData(place),
      setAppValue({ key: KNOWN_CARDS, value: result() }),
      ifEmpty(result(), [show(cards.empty)], [hide(cards.empty)]),
      fillList(result(), {
        page: pages.cards,
        list: cards.list,
        controls: {
          [cards.frame]: { events: [on('onLoad', frame('func_fsn6m3LhoLpkhmtHhzyoDK'))] },
          [cards.name]: { props: { text: item('name') } },
          [cards.number]: {
            props: {
              text: template('**** **** **** **** ${digits}', { digits: item('last4') }),
            },
          },
          [cards.brand]: {
            props: {
              src: compute(
                call(
                  processes.paymentIcon,
                  { Metodo: item('brand') },
                  { onIcono: [give(result())] },
                ),
              ),
            },
          },
          [cards.choose]: { events: [on('onPress', payWithCard)] },
          [cards.remove]: { events: [on('onPress', ...removeCard)] },
        },
      }),
    ],
  },
);

export const readCards = given(
  recordId('cards of the customer'),
  call(
    processes.paymentCustomer,
    {},
    {
      Error: [...showFailure(place), tell('Error al verificar Conekta ID', result())],
      Exito: [call(processes.showLoader), hide(cards.failed), show(cards.list), run(CARDS)],
    },
  ),
);

export const showCards: Steps = [showMethodOnCards, readCards];

export const handlers: Steps = [given(CARDS, listCards)];

/** For a second list of cards. */
export const kept: Steps = [
  frame('func_htyaAuFTNi4kYxc548LPo8'),
  given(
    'func_byjrN1YVPGUy5n2EChnea2',
    when(item('brand'), '==', 'Visa', [give(literal(packed.visa))], [give(literal(packed.card))]),
  ),
];

// ---------- processes

export const bodies: Bodies = {
  listCards: [
    conekta.listCards(
      { 'Id Cliente': custom('conektaID') },
      {
        success: [answer('onSucces', result('list'))],
        error: [answer('onError', NOT_LISTED)],
      },
    ),
  ],

  setPaymentMethod: [
    openLoader(),
    // of cash and terminal `last4` is empty, which takes it away
    setUserCustomData(
      {
        values: object({
          'pago default': input('id pago'),
          brand: input('brand'),
          last4: input('last4'),
        }),
      },
      {
        then: [answer('Exito', 'Método de pago actualizado')],
        error: [
          given(
            'func_sbBxDFnEJMKsrCg1v5J9wB',
            answer('Error', 'No se pudo agregar  brand custom data'),
          ),
        ],
        notLoggedIn: [given('func_5bLNowRCuYDebKEuvctbJV', answer('Error', 'Usuario no logueado'))],
      },
    ),
  ],
};
