import { buildSettings } from '@/shell/buildSettings';

import {
  answer,
  app,
  as,
  call,
  control,
  custom,
  event,
  given,
  input,
  last,
  memberEmail,
  memberName,
  now,
  out,
  result,
  type Steps,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import { arithmetic, globalFormatter, setAppValue, setTimeOut } from '../kinds';
import { pages } from '../pageIds';
import { processes, type Bodies } from '../processes';
import { conekta, type SavedCard } from '../services/conekta';
import {
  back,
  closeLoader,
  ifEmpty,
  inOrder,
  keepMissing,
  modify,
  openLoaderUntilEvent,
  push,
  readMember,
  runScript,
  set,
  tell,
  toast,
  TRY_AGAIN,
  when,
  type Stage,
} from '../steps';

import { dateOnCard, withoutBlanks } from './cardFields';
import { NOT_CHOSEN, setMethod } from './chooseMethod';
import { phoneOrContact } from './contactPhone';
import { CARDS_BEFORE } from './savedCards';

const { cardRegistration } = controls;

// ---------- the form

export const openRegistration: Steps = [
  push(pages.cardRegistration, { conektaID: custom('conektaID'), context_status: false }),
];

/** The script holds the card, and it would run again when the page is next drawn. */
const clearScript = modify(cardRegistration.tokenising, 'injectedJavaScript', '');

const { name, number, expiry, cvv } = cardRegistration;
const clearForm: Steps = [name, number, expiry, cvv].map((field) => modify(field, 'value', ''));

export const beginRegistration: Steps = [...clearForm, clearScript];

const NOT_TOKENISED = 'No se pudo tokenizar la tarjeta';

/** While `context_status` is true the tokenising page is working on a card. */
const stopWaiting: Steps = [
  given('func_5ZkqmA5sj8UGB8oQ9DnDaw', set('context_status', false)),
  clearScript,
];

/** The tokenising page gets the card and answers below. */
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
      given('func_7DQEQ8ima7gb3qD22xqK5g', set('context_status', true)),
      modify(cardRegistration.tokenising, 'injectedJavaScript', out('script')),
      endLateTry(),
    ],
  ),
];

function typed(field: string) {
  return control(field, 'value');
}

function isFilled(field: string, missing: string): Stage {
  return (then) => [ifEmpty(typed(field), [tell(missing)], then)];
}

function hasDate(then: Steps): Steps {
  const wrong = tell('Vencimiento incorrecto', 'Escríbelo como en tu tarjeta: MM/AA');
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
      { Error: [tell('Error', TRY_AGAIN)], Exito: [set('conektaID', result()), ...then] },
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

/** A tokenising page that could not load never answers. */
function endLateTry() {
  const end = [...stopWaiting, tell(NOT_TOKENISED)];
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
const notCreated = tell('Error', NOT_CREATED);

/** The page tells the token by going to its own address with the token behind it. */
export const takeAddress = inOrder([isToken, isAwaited, isNew], [createCard()]);

/** It posts a message only when it refuses a card. */
export const takeRefusal = isAwaited([tell(NOT_TOKENISED, 'Revisa los datos de tu tarjeta')]);

function isToken(then: Steps): Steps {
  return [
    as(
      'address',
      runScript(
        `
const [address, ...rest] = String(args.url).split('#');
const token = rest.join('#');
const page = args.page[0] === '/' ? address.replace(/^[a-z]+:[/][/][^/]+/, '') : address;
const isOwn = page.replace(/[/]$/, '') === args.page.replace(/[/]$/, '');
corvane.fn.callCallback(token && isOwn ? 'token' : 'other', token);`,
        { url: event('url'), page: buildSettings.tokenisingPage },
        { token: then, other: [isWaiting([], [closeLoader()])] },
      ),
    ),
  ];
}

/** One change of address can be told twice. */
function isAwaited(then: Steps): Steps {
  return [isWaiting([...stopWaiting, ...then])];
}

/** Who cannot look for the card adds none. */
function isNew(then: Steps): Steps {
  return [findAdded([setAppValue({ key: CARDS_BEFORE, value: result() }), ...then])];
}

/** An attempt may have added the card all the same: its answer got lost, or told another failure. */
function findAdded(missing: Steps) {
  return call(
    processes.listCards,
    { conekta_id: input('conektaID') },
    {
      onError: [notCreated],
      onSucces: [
        runScript(
          `
const { before, cards } = args;
const digits = String(args.number).replace(/\\D/g, '').slice(-4);
const isNew = ({ id }) => !before.some((card) => card.id === id);
const added = before && cards.find((card) => card.last4 === digits && isNew(card));
corvane.fn.callCallback(added ? 'added' : 'missing', added || cards);`,
          {
            cards: result(),
            before: app(CARDS_BEFORE),
            number: typed(number),
          },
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

const notSaved: Steps = [answer('Error', 'Create client ID conekta failed')];

export const bodies: Bodies = {
  paymentCustomer: [
    ifEmpty(
      custom('conektaID'),
      [
        readMember((stored) => {
          const id = stored('customData.conektaID');
          return [ifEmpty(id, createCustomer(), [keepCustomer(id)])];
        }, notSaved),
      ],
      [answer('Exito', custom('conektaID'))],
    ),
  ],

  // what is typed must not end its argument and run as a script
  cardScript: [
    as('number', withoutBlanks(input('numero_tarjeta'))),
    as('month', dateOnCard(input('Fecha_de_vencimiento'), 'MM')),
    as('year', dateOnCard(input('Fecha_de_vencimiento'), 'YYYY')),
    runScript(
      `
const quoted = (text) => '"' + String(text === undefined ? '' : text)
  .replace(/[\\r\\n\\u2028\\u2029]/g, '').replace(/[\\\\"]/g, '\\\\$&') + '"';
const { name, number, month, year, code, key } = args;
return 'card(' + [name, number, month, year, code, key].map(quoted).join(',') + ');';`,
      {
        name: input('nombre_del_titular'),
        number: out('number'),
        month: out('month'),
        year: out('year'),
        code: input('CVV'),
        key: buildSettings.tokenisingKey,
      },
    ),
    answer('onSucces', last()),
  ],

  registerCard: [
    conekta.createCard(
      { 'Id Cliente': input('Conekta_ID'), 'Id Token': input('Token') },
      {
        success: [answer('onSuccess', result())],
        error: [answer('onError', NOT_CREATED)],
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

/** It holds the member's cards: one that her other phone, or a call before this one, has made stays. */
function keepCustomer(id: Value) {
  return keepMissing({ conektaID: id }, [answer('Exito', custom('conektaID'))], notSaved);
}
