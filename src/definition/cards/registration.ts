import { buildSettings } from '@/shell/buildSettings';

import { arithmetic, setAppValue, setTimeOut } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  appValue,
  as,
  call,
  control,
  event,
  input,
  last,
  memberData,
  now,
  out,
  result,
  runCallback,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { runCode } from '../scripts';
import { conekta, type SavedCard } from '../services/conekta';
import {
  back,
  closeLoader,
  endWithAlert,
  ifEmpty,
  inOrder,
  modify,
  openLoaderUntilEvent,
  push,
  set,
  toast,
  TRY_AGAIN,
  when,
  type Stage,
} from '../steps';

import { dateOnCard, withoutBlanks } from './cardFields';
import { NOT_CHOSEN, setMethod } from './chooseMethod';
import { cardCall, findAddedCard, readToken } from './registration.script';
import { CARDS_BEFORE } from './savedCards';

// How a card is added:
// 1. `sendCard` checks the form and sends the card to the tokenising page, a hidden web view.
// 2. The tokenising page returns a token by adding it to its own address.
// 3. `readTokenFromAddress` creates the card from the token, and makes it the payment method.

const { cardRegistration } = controls;

/** Page value: true while the app waits for the tokenising page. */
const IS_WAITING = 'context_status';
/** Page value: the time of the last attempt to add a card. */
const ATTEMPT = 'intento';

export const openRegistration: Steps = [
  push(pages.cardRegistration, { conektaID: memberData('conektaID'), [IS_WAITING]: false }),
];

// ---------- the form

/** Removes the script, which contains the card data and would run again at the next render. */
const clearScript = modify(cardRegistration.tokenising, 'injectedJavaScript', '');

const { name, number, expiry, cvv } = cardRegistration;
const clearForm: Steps = [name, number, expiry, cvv].map((field) => modify(field, 'value', ''));

export const beginRegistration: Steps = [...clearForm, clearScript];

const NOT_TOKENISED = 'No se pudo tokenizar la tarjeta';

const stopWaiting: Steps = [
  withId('func_5ZkqmA5sj8UGB8oQ9DnDaw', set(IS_WAITING, false)),
  clearScript,
];

/**
 * Sends the card to the tokenising page. The page answers with a token, which runs
 * `readTokenFromAddress`, or with a refusal, which runs `showTokenRefusal`.
 */
export const sendCard: Steps = [
  openLoaderUntilEvent(),
  ...inOrder(
    [
      isFilled(name, 'Falta el nombre del titular'),
      isFilled(number, 'Falta el número de tarjeta'),
      isFilled(expiry, 'Falta el vencimiento'),
      isFilled(cvv, 'Falta el CVV'),
      hasExpiryDate,
      startAttempt,
      findCustomer,
      buildScript,
    ],
    [
      withId('func_7DQEQ8ima7gb3qD22xqK5g', set(IS_WAITING, true)),
      modify(cardRegistration.tokenising, 'injectedJavaScript', out('script')),
      endAfterTimeout(),
    ],
  ),
];

function typed(field: string) {
  return control(field, 'value');
}

function isFilled(field: string, missing: string): Stage {
  return (then) => [ifEmpty(typed(field), [endWithAlert(missing)], then)];
}

function hasExpiryDate(then: Steps): Steps {
  const wrong = endWithAlert('Vencimiento incorrecto', 'Escríbelo como en tu tarjeta: MM/AA');
  return [dateOnCard(typed(expiry), 'MM', { success: then, error: [wrong] })];
}

/**
 * Records the start time as an output and as a page value. Reads `now` only once, because
 * `endAfterTimeout` checks whether the two are equal.
 */
function startAttempt(then: Steps): Steps {
  return [
    as('started', arithmetic({ a: now, operator: '+' })),
    set(ATTEMPT, out('started')),
    ...then,
  ];
}

function findCustomer(then: Steps): Steps {
  return [
    call(
      processes.paymentCustomer,
      {},
      { Error: [endWithAlert('Error', TRY_AGAIN)], Exito: [set('conektaID', result()), ...then] },
    ),
  ];
}

function buildScript(then: Steps): Steps {
  return [
    as(
      'script',
      call(
        processes.cardScript,
        {
          nombre_del_titular: typed(name),
          numero_tarjeta: typed(number),
          Fecha_de_vencimiento: typed(expiry),
          CVV: typed(cvv),
        },
        { onSucces: then },
      ),
    ),
  ];
}

/**
 * Shows an error if the tokenising page has not answered after 20 seconds, for example because it
 * could not load. Does nothing if the shopper has started another attempt since.
 */
function endAfterTimeout() {
  const end = [...stopWaiting, endWithAlert(NOT_TOKENISED)];
  return setTimeOut(
    { delay: 20 },
    { onDone: [isWaiting([when(input(ATTEMPT), '==', out('started'), end)])] },
  );
}

function isWaiting(yes: Steps, no?: Steps) {
  return when(input(IS_WAITING), '==', true, yes, no);
}

// ---------- the answers of the tokenising page

const NOT_CREATED = 'Error al crear la tarjeta';
const notCreated = endWithAlert('Error', NOT_CREATED);

/** Runs when the tokenising page changes its address: this is how it returns the token. */
export const readTokenFromAddress = inOrder([isToken, isAwaited, isNew], [createCard()]);

/** Runs when the tokenising page posts a message, which it only does to reject a card. */
export const showTokenRefusal = isAwaited([
  endWithAlert(NOT_TOKENISED, 'Revisa los datos de tu tarjeta'),
]);

function isToken(then: Steps): Steps {
  return [
    as(
      'token',
      runCode(
        readToken,
        { url: event('url'), page: buildSettings.tokenisingPage },
        { token: then, other: [isWaiting([], [closeLoader()])] },
      ),
    ),
  ];
}

/** Continues only once per attempt, because the web view may report the same address twice. */
function isAwaited(then: Steps): Steps {
  return [isWaiting([...stopWaiting, ...then])];
}

/**
 * Continues unless an earlier attempt has added the card. First stores the list of saved cards: if
 * this attempt seems to fail, `unlessAdded` compares the lists to see whether it added the card.
 */
function isNew(then: Steps): Steps {
  return [unlessAdded([setAppValue({ key: CARDS_BEFORE, value: result() }), ...then])];
}

/**
 * Reads the saved cards. If a failed attempt has added the card after all, makes it the payment
 * method. Otherwise runs `missing`, where `result()` are the saved cards.
 */
function unlessAdded(missing: Steps) {
  return call(
    processes.listCards,
    { conekta_id: input('conektaID') },
    {
      onError: [notCreated],
      onSucces: [
        runCode(
          findAddedCard,
          { cards: result(), before: appValue(CARDS_BEFORE), number: typed(number) },
          { added: [chooseCard(result)], missing },
        ),
      ],
    },
  );
}

function createCard() {
  return call(
    processes.registerCard,
    { Conekta_ID: input('conektaID'), Token: out('token') },
    {
      onError: [unlessAdded([notCreated])],
      onSuccess: [chooseCard((member) => result(`data.${member}`))],
    },
  );
}

function chooseCard(card: (member: keyof SavedCard) => Value) {
  return setMethod(
    { brand: card('brand'), 'id pago': card('id'), last4: card('last4') },
    NOT_CHOSEN,
    [
      setAppValue({ key: CARDS_BEFORE }),
      ...clearForm,
      toast(result(), 'long'),
      closeLoader(),
      back(),
    ],
  );
}

// ---------- processes

export const bodies: Bodies = {
  cardScript: [
    as('number', withoutBlanks(input('numero_tarjeta'))),
    as('month', dateOnCard(input('Fecha_de_vencimiento'), 'MM')),
    as('year', dateOnCard(input('Fecha_de_vencimiento'), 'YYYY')),
    runCode(cardCall, {
      name: input('nombre_del_titular'),
      number: out('number'),
      month: out('month'),
      year: out('year'),
      code: input('CVV'),
      key: buildSettings.tokenisingKey,
    }),
    runCallback('onSucces', last()),
  ],

  registerCard: [
    conekta.createCard(
      { 'Id Cliente': input('Conekta_ID'), 'Id Token': input('Token') },
      {
        success: [runCallback('onSuccess', result())],
        error: [runCallback('onError', NOT_CREATED)],
      },
    ),
  ],
};
