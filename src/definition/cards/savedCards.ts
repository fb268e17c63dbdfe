import { setAppValue } from '../builtInFunctions';
import { isSame } from '../components/choice';
import { controls } from '../controlIds';
import {
  as,
  call,
  colour,
  compute,
  item,
  memberData,
  on,
  out,
  result,
  returnValue,
  run,
  runCallback,
  self,
  template,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { recordId } from '../ids';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { conekta, type SavedCard } from '../services/conekta';
import {
  back,
  closeLoader,
  endWithAlert,
  fillList,
  hide,
  ifEmpty,
  modify,
  openLoader,
  readMember,
  replace,
  runScript,
  show,
  toast,
  TRY_AGAIN,
  when,
} from '../steps';

import { NOT_CHOSEN, payInCash, setMethod } from './chooseMethod';
import { lookForCard } from './lookForCard';
import { markPayOnDelivery, showMethodOnCards } from './paymentMethod';

const { cards } = controls;

const card = (member: keyof SavedCard) => item(member);

const CARDS = recordId('saved cards');
/**
 * App value: the cards that were saved before the shopper tried to add another. If the response is
 * lost, a comparison with them shows whether the new card was saved.
 */
export const CARDS_BEFORE = 'tarjetas antes del envío';
const NOT_DELETED = 'Error al eliminar la tarjeta';
const NO_ANSWER = 'Revisa tu conexión a internet';

const showMethod: Steps = [showMethodOnCards, ...markPayOnDelivery(cards)];

// ---------- deleting a card

/** Deletes a card. If the member pays with it, first changes her payment method to cash. */
export const removeCard: Steps = [
  openLoader(),
  readMember(
    (stored) => [
      when(
        stored('customData.pago default'),
        '==',
        card('id'),
        [payInCash([...showMethod, deleteCard([replace(pages.checkout), closeLoader()])])],
        [deleteCard([run(CARDS)])],
      ),
    ],
    [endWithAlert(NOT_DELETED, NO_ANSWER)],
  ),
];

function deleteCard(then: Steps) {
  const refused = [run(CARDS), endWithAlert(NOT_DELETED, out('deletion', 'details.0.message'))];
  const unanswered = [endWithAlert(NOT_DELETED, NO_ANSWER)];
  return as(
    'deletion',
    conekta.deleteCard(
      { 'Id Cliente': memberData('conektaID'), 'Id Tarjeta': card('id') },
      {
        error: [
          // checks whether the card is gone in spite of the error: the response may have been
          // lost, or another phone may have deleted the card
          lookForCard(card('id'), {
            gone: then,
            there: [ifEmpty(out('deletion', 'details'), unanswered, refused)],
            unknown: unanswered,
          }),
        ],
        success: then,
      },
    ),
  );
}

// ---------- the list

/** Shows an error instead of the old list, which may lack a card that was just added. */
const showFailure: Steps = [hide(cards.empty), hide(cards.list), show(cards.failed)];
const NOT_LISTED = 'No se pudieron listar las tarjetas';

export const readCards = withId(
  recordId('cards of the customer'),
  call(
    processes.paymentCustomer,
    {},
    {
      Error: [...showFailure, endWithAlert('Error al verificar Conekta ID', TRY_AGAIN)],
      Exito: [openLoader(), hide(cards.failed), run(CARDS)],
    },
  ),
);

export const showCards: Steps = [...showMethod, readCards];

export const handlers: Steps = [withId(CARDS, listCards())];

function listCards() {
  return as(
    'cards',
    call(
      processes.listCards,
      { conekta_id: memberData('conektaID') },
      {
        onError: [...showFailure, endWithAlert('Error', NOT_LISTED)],
        onSucces: [
          // closes the loader now and not in the `onDone` of the list, which never runs if the
          // shopper leaves the page before the list is filled
          closeLoader(),
          hide(cards.failed),
          // forgets which cards were saved before the last attempt to add one: the member now sees
          // whether that attempt has worked
          setAppValue({ key: CARDS_BEFORE }),
          leaveLostCard(),
          ifEmpty(
            result(),
            [hide(cards.list), show(cards.empty)],
            [hide(cards.empty), fillCards()],
          ),
        ],
      },
    ),
  );
}

function fillCards() {
  return fillList(
    out('cards'),
    {
      page: pages.cards,
      list: cards.list,
      controls: {
        [cards.frame]: { events: [on('onLoad', frame('func_fsn6m3LhoLpkhmtHhzyoDK'))] },
        [cards.name]: { props: { text: card('name') } },
        [cards.number]: {
          props: {
            text: template('**** **** **** **** ${digits}', { digits: card('last4') }),
          },
        },
        [cards.brand]: {
          props: {
            src: compute(
              call(
                processes.paymentIcon,
                { Metodo: card('brand') },
                { onIcono: [returnValue(result())] },
              ),
            ),
          },
        },
        [cards.choose]: {
          props: { isChosen: isSame(card('id'), memberData('pago default')) },
          events: [on('onPress', ...chooseCard())],
        },
        [cards.remove]: { events: [on('onPress', ...removeCard)] },
      },
    },
    [show(cards.list)],
  );
}

/** Highlights the card that the member pays with. */
export function frame(id: string) {
  return withId(
    id,
    when(
      card('id'),
      '==',
      memberData('pago default'),
      [modify(self, 'style.borderColor', colour('palette:secondary:700:1'))],
      [modify(self, 'style.borderColor', colour('palette:black:100:1'))],
    ),
  );
}

function chooseCard(): Steps {
  return [
    openLoader(),
    lookForCard(card('id'), {
      there: [
        setMethod(
          { brand: card('brand'), 'id pago': card('id'), last4: card('last4') },
          NOT_CHOSEN,
          [closeLoader(), back()],
        ),
      ],
      gone: [
        run(CARDS),
        endWithAlert('Esta tarjeta ya no está guardada', 'Elige otra forma de pago'),
      ],
      unknown: [endWithAlert(NOT_CHOSEN, NO_ANSWER)],
    }),
  ];
}

/** Replaces the payment method if its card was deleted, because orders with it would fail. */
function leaveLostCard() {
  return runScript(
    `
const { cards, method } = args;
const isKnown = !method || ['efectivo', 'terminal', ...cards.map(({ id }) => id)].includes(method);
corvane.fn.callCallback(isKnown ? 'known' : 'lost');`,
    { cards: result(), method: memberData('pago default') },
    {
      known: [],
      lost: [openLoader(), readMember(replaceMethod, [closeLoader()])],
    },
  );
}

/** Switches to cash, unless the member has already chosen another method on another phone. */
function replaceMethod(stored: (at: string) => Value): Steps {
  const notice = toast('Tu tarjeta ya no está guardada: pagarás en efectivo', 'long');
  return [
    when(
      stored('customData.pago default'),
      '==',
      memberData('pago default'),
      [payInCash([...showMethod, notice])],
      [payAsStored(stored)],
    ),
  ];
}

function payAsStored(stored: (at: string) => Value) {
  return setMethod(
    {
      brand: stored('customData.brand'),
      'id pago': stored('customData.pago default'),
      last4: stored('customData.last4'),
    },
    NOT_CHOSEN,
    [...showMethod, run(CARDS)],
  );
}

// ---------- processes

const notListed: Steps = [runCallback('onError', NOT_LISTED)];
const readAllCards = as(
  'all cards',
  conekta.listAllCards(
    { 'Id Cliente': memberData('conektaID') },
    {
      success: [
        when(result('data.has_more'), '==', true, notListed, [
          runCallback('onSucces', out('all cards', 'data.data')),
        ]),
      ],
      error: notListed,
    },
  ),
);

export const bodies: Bodies = {
  listCards: [
    conekta.listCards(
      { 'Id Cliente': memberData('conektaID') },
      {
        success: [
          // the response contains at most five cards, and no list at all if there are none
          runScript(
            `
const { data = [], has_more } = args.list || {};
corvane.fn.callCallback(has_more ? 'some' : 'all', data);`,
            { list: result('data.payment_sources') },
            { all: [runCallback('onSucces', result())], some: [readAllCards] },
          ),
        ],
        error: notListed,
      },
    ),
  ],
};
