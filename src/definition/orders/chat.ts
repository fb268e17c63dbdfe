import { buildSettings } from '@/shell/buildSettings';

import {
  app,
  as,
  compute,
  control,
  currentPage,
  dbPath,
  entryVars,
  given,
  input,
  labelled,
  literal,
  memberName,
  now,
  out,
  put,
  result,
  userId,
  type Step,
  type Steps,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import { recordId } from '../ids';
import { getDataDB, sendPush, setAppValue, setDataDB } from '../kinds';
import { pages } from '../pageIds';
import { readForPage, startOver } from '../pieces/pageData';
import type { Bodies } from '../processes';
import { runCode } from '../scripts';
import {
  hide,
  ifEmpty,
  modify,
  push,
  runScript,
  set,
  show,
  takeAlong,
  tell,
  tryAgain,
  when,
} from '../steps';
import type { EntryVar } from '../types';

import { dark, light, markRead, ownOr, showMessages } from './messages';
import { enterChat, findChat } from './openChats.script';
import { tellStaff } from './storeStaff';

const { empty, field, header, list, mark, title, waiting } = controls.chat;
const ORDER = input('id orden');
/** Without one it is the store's chat. */
const DRIVER = input('Repartidor id');

const emptyField = given('func_jhgbQtVPrCt4dkDeLgWQbr', modify(field, 'value', ''));

interface Chat {
  /** The collection of its messages in the order. */
  messages: string;
  ground: EntryVar;
  /** An icon for whom the shop keeps no picture of. */
  icon: string;
  name: Value;
  readHeader: Step;
  notify: (text: Value) => Step;
}

const [keepOrder, atPress] = takeAlong('order of a message', {
  order: ORDER,
  branch: input('Negocio id'),
  driver: DRIVER,
});

/** What a press on the message shows in the other app. */
const params = { 'Nombre cliente': memberName, 'orden id': atPress('order') };

const withStore: Chat = {
  messages: 'Chat usuario restaurante',
  ground: compute(ownOr(dark, light)),
  icon: 'storefront',
  name: input('Nombre Negocio'),
  readHeader: getDataDB(
    { pathOnDb: dbPath(['Solicitud', input('Negocio id')]) },
    {
      successProcess: [
        modify(title, 'text', result('Nombre negocio')),
        modify(header, 'backgroundImage', result('Logotipo')),
      ],
    },
  ),
  notify: (body) =>
    tellStaff({
      branch: atPress('branch'),
      title: 'Nuevo mensaje',
      body,
      process: buildSettings.otherProcesses.storeChat,
      params,
    }),
};

const withDriver: Chat = {
  messages: 'Chat usuario repartidor',
  ground: compute(ownOr(light, dark)),
  icon: 'local_shipping',
  name: 'Tu repartidor',
  readHeader: getDataDB(
    { pathOnDb: dbPath(['Pedidos', ORDER], ['Repartidor nombre']) },
    { successProcess: [modify(title, 'text', result())] },
  ),
  notify: (body) =>
    sendPush({
      title: 'Nuevo mensaje',
      body,
      androidVisibility: 'public',
      targetUserUid: atPress('driver'),
      targetAppId: literal({
        appId: buildSettings.otherApps.driver,
        appProcessId: buildSettings.otherProcesses.driverChat,
        appProcessParams: entryVars(params),
      }),
    }),
};

export const openChat = given(recordId('open chat'), inChat(open));

/** The driver's chat takes the store's place once there is a driver. */
function inChat(steps: (chat: Chat) => Steps) {
  return labelled('Si hay repartidor', ifEmpty(DRIVER, steps(withStore), steps(withDriver)));
}

function open({ messages, ground, icon, name, readHeader }: Chat): Steps {
  return [
    modify(mark, 'src.name', icon),
    modify(header, 'backgroundImage', ''),
    modify(title, 'text', name),
    readHeader,
    ...readForPage(
      controls.chat,
      given(
        recordId(`read ${messages}`),
        getDataDB(
          { pathOnDb: dbPath(['Pedidos', ORDER], [messages]), isRealTime: true },
          {
            onNoData: [hide(waiting), show(empty), ...showMessages(ground)],
            successProcess: [
              hide(waiting),
              hide(empty),
              ...showMessages(ground),
              markRead(messages),
            ],
          },
        ),
      ),
    ),
  ];
}

const CHATS = 'chats abiertos';

/** Another order's messages may still stand in the list. */
export const showChat: Steps = [
  runCode(
    enterChat,
    {
      chats: app(CHATS),
      order: ORDER,
      driver: DRIVER,
      typed: control(field, 'value'),
    },
    {
      same: [],
      other: [
        modify(field, 'value', result('text')),
        setAppValue({ key: CHATS, value: result('chats') }),
      ],
    },
  ),
  hide(list),
  hide(empty),
  ...startOver(controls.chat),
  openChat,
];

const SENT = 'enviado';
const UNSENT = 'no enviados';
const IN_ORDER = `
const inOrder = (sent) => Object.keys(sent).sort().map((time) => sent[time].Mensaje).join(' ');`;

/**
 * The field is free for the next message while this one is on its way. The second half of a double
 * press finds it empty, and sends nothing.
 */
export const sendMessage: Steps = [
  as(
    'text',
    runScript(
      "if (args.text || !(Math.abs(args.now - args.sent) < 1000)) corvane.fn.callCallback('send', args.text);",
      { text: control(field, 'value'), now, sent: input(SENT) },
      {
        send: [
          keepOrder,
          as('sent', messagesToSend()),
          set(SENT, now),
          set(UNSENT),
          emptyField,
          inChat(send),
        ],
      },
    ),
  ),
];

/**
 * By their times. What came back may have arrived without an answer: it goes out again as the same
 * messages, the last of them with what was typed behind it.
 */
function messagesToSend() {
  return runScript(
    `${IN_ORDER}
const { unsent = {}, now, sender } = args;
const text = String(args.text || '');
const before = inOrder(unsent);
if (!before || !text.startsWith(before)) {
  return { [now]: { Leido: false, Mensaje: args.text, Sender: sender, Time: now } };
}
const last = Object.keys(unsent).sort().pop();
const Mensaje = unsent[last].Mensaje + text.slice(before.length);
return { ...unsent, [last]: { ...unsent[last], Mensaje } };`,
    { unsent: input(UNSENT), text: out('text'), now, sender: userId },
  );
}

function send({ messages, notify }: Chat): Steps {
  return [
    setDataDB(
      { updates: put('Pedidos', atPress('order'), messages, out('sent')) },
      {
        sucessProcess: [ifEmpty(out('text'), [], [notify(out('text'))])],
        errorProcess: [notSent()],
      },
    ),
  ];
}

/** The field that shows by now may be that of another chat. */
function notSent() {
  const tellText = [tell('No pudimos enviar tu mensaje', out('text'))];
  const ifSameDriver = when(DRIVER, '==', atPress('driver'), giveBack(), tellText);
  return when(ORDER, '==', atPress('order'), [ifSameDriver], tellText);
}

/**
 * The shopper need not type anew what was not sent, nor what was typed since. Several failures come
 * back in the order of their writing, whichever is heard of first.
 */
function giveBack(): Steps {
  return [
    as(
      'back',
      runScript(
        `${IN_ORDER}
const { unsent = {}, sent, typed } = args;
const before = inOrder(unsent);
const after = String(typed || '');
const rest = after.startsWith(before) ? after.slice(before.length) : after;
const all = { ...unsent, ...sent };
return { all, text: [inOrder(all), rest.trim()].filter(Boolean).join(' ') };`,
        { unsent: input(UNSENT), sent: out('sent'), typed: control(field, 'value') },
      ),
    ),
    set(UNSENT, out('back', 'all')),
    modify(field, 'value', out('back', 'text')),
    tryAgain,
  ];
}

export const bodies: Bodies = {
  openChat: [
    runCode(
      findChat,
      {
        chats: app(CHATS),
        order: input('orden id'),
        driver: input('Repartidor id'),
        top: currentPage,
        page: pages.chat,
      },
      {
        // a line can be dead without a word: whoever asks something finds that out
        shown: [getDataDB({ pathOnDb: dbPath(['Pedidos', input('orden id')], ['Status']) }, {})],
        hidden: [
          push(pages.chat, {
            'Negocio id': input('Negocio id'),
            'Repartidor id': input('Repartidor id'),
            'id orden': input('orden id'),
          }),
        ],
      },
    ),
  ],
};
