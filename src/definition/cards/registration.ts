import { buildSettings } from '@/shell/buildSettings';

import { arithmetic, globalFormatter, setAppValue, setTimeOut } from '../builtInFunctions';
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
  memberEmail,
  memberName,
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
  readMember,
  saveIfMissing,
  set,
  toast,
  TRY_AGAIN,
  when,
  type Stage,
} from '../steps';

import { dateOnCard, withoutBlanks } from './cardFields';
import { NOT_CHOSEN, setMethod } from './chooseMethod';
import { phoneOrContact } from './contactPhone';
import { cardCall, findAddedCard, readToken } from './registration.script';
import { CARDS_BEFORE } from './savedCards';

const { cardRegistration } = controls;

// ---------- the form

export const openRegistration: Steps = [
  push(pages.cardRegistration, { conektaID: memberData('conektaID'), context_status: false }),
];

/** Removes the script, which contains the card data and would run again at the next render. */
const clearScript = modify(cardRegistration.tokenising, 'injectedJavaScript', '');

const { name, number, expiry, cvv } = cardRegistration;
const clearForm: Steps = [name, number, expiry, cvv].map((field) => modify(field, 'value', ''));

export const beginRegistration: Steps = [...clearForm, clearScript];

const NOT_TOKENISED = 'No se pudo tokenizar la tarjeta';

/** `context_status` is true while the app waits for the tokenising page. */
const stopWaiting: Steps = [
  withId('func_5ZkqmA5sj8UGB8oQ9DnDaw', set('context_status', false)),
  clearScript,
];

/**
 * Sends the card to the tokenising page. Its answer arrives in `readTokenFromAddress` or
 * `showTokenRefusal`.
 */
export const registerCard: Steps = [
  openLoaderUntilEvent(),
  ...inOrder(
    [
      isFilled(name, 'Falta el nombre del titular'),
      isFilled(number, 'Falta el número de tarjeta'),
      isFilled(expiry, 'Falta el vencimiento'),
      isFilled(cvv, 'Falta el CVV'),
      hasDate,
      beginTry,
      hasCustomer,
      hasScript,
    ],
    [
      withId('func_7DQEQ8ima7gb3qD22xqK5g', set('context_status', true)),
      modify(cardRegistration.tokenising, 'injectedJavaScript', out('script')),
      endLateTry(),
    ],
  ),
];

function typed(field: string) {
  return control(field, 'value');
}

function isFilled(field: string, missing: string): Stage {
  return (then) => [ifEmpty(typed(field), [endWithAlert(missing)], then)];
}

function hasDate(then: Steps): Steps {
  const wrong = endWithAlert('Vencimiento incorrecto', 'Escríbelo como en tu tarjeta: MM/AA');
  return [dateOnCard(typed(expiry), 'MM', { success: then, error: [wrong] })];
}

function beginTry(then: Steps): Steps {
  return [
    as('started', arithmetic({ a: now, operator: '+' })),
    set('intento', out('started')),
    ...then,
  ];
}

function hasCustomer(then: Steps): Steps {
  return [
    call(
      processes.paymentCustomer,
      {},
      { Error: [endWithAlert('Error', TRY_AGAIN)], Exito: [set('conektaID', result()), ...then] },
    ),
  ];
}

function hasScript(then: Steps): Steps {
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

/** Shows an error after 20 seconds without an answer, as when the page could not load. */
function endLateTry() {
  const end = [...stopWaiting, endWithAlert(NOT_TOKENISED)];
  return setTimeOut(
    { delay: 20 },
    { onDone: [isWaiting([when(input('intento'), '==', out('started'), end)])] },
  );
}

function isWaiting(yes: Steps, no?: Steps) {
  return when(input('context_status'), '==', true, yes, no);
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
      'address',
      runCode(
        readToken,
        { url: event('url'), page: buildSettings.tokenisingPage },
        { token: then, other: [isWaiting([], [closeLoader()])] },
      ),
    ),
  ];
}

/** Ignores the second event if one change of address is reported twice. */
function isAwaited(then: Steps): Steps {
  return [isWaiting([...stopWaiting, ...then])];
}

/** Adds the card only if the saved cards could be read, because it may be among them already. */
function isNew(then: Steps): Steps {
  return [findAdded([setAppValue({ key: CARDS_BEFORE, value: result() }), ...then])];
}

/** If a failed attempt has added the card after all, pays with it. Otherwise runs `missing`. */
function findAdded(missing: Steps) {
  return call(
    processes.listCards,
    { conekta_id: input('conektaID') },
    {
      onError: [notCreated],
      onSucces: [
        runCode(
          findAddedCard,
          { cards: result(), before: appValue(CARDS_BEFORE), number: typed(number) },
          { added: [payWith(result)], missing },
        ),
      ],
    },
  );
}

function createCard() {
  return call(
    processes.registerCard,
    { Conekta_ID: input('conektaID'), Token: out('address') },
    {
      onError: [findAdded([notCreated])],
      onSuccess: [payWith((member) => result(`data.${member}`))],
    },
  );
}

function payWith(card: (member: keyof SavedCard) => Value) {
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

const notSaved: Steps = [runCallback('Error', 'Create client ID conekta failed')];

export const bodies: Bodies = {
  paymentCustomer: [
    ifEmpty(
      memberData('conektaID'),
      [
        readMember((stored) => {
          const id = stored('customData.conektaID');
          return [ifEmpty(id, createCustomer(), [keepCustomer(id)])];
        }, notSaved),
      ],
      [runCallback('Exito', memberData('conektaID'))],
    ),
  ],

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

function createCustomer(): Steps {
  return [
    arithmetic({ a: now, b: 1000, operator: '/' }),
    as(
      'seconds',
      globalFormatter({ originData: last(), originType: 'number', targetType: 'round' }),
    ),
    conekta.createCustomer(
      {
        Nombre: memberName,
        Email: memberEmail,
        'Current timestamp in seconds': out('seconds'),
        'Phone number': phoneOrContact(),
      },
      { error: notSaved, success: [keepCustomer(result('id'))] },
    ),
  ];
}

/** Stores the id of a new customer, but keeps an older one, which has the saved cards. */
function keepCustomer(id: Value) {
  return saveIfMissing(
    { conektaID: id },
    [runCallback('Exito', memberData('conektaID'))],
    notSaved,
  );
}
