import { buildSettings } from '@/shell/buildSettings';

import { getDataDB, sendPush, setAppValue, setDataDB } from '../builtInFunctions';
import { readForPage, resetToLoading } from '../components/pageData';
import { controls } from '../controlIds';
import {
  appValue,
  as,
  compute,
  control,
  currentPage,
  dbPath,
  entryVars,
  input,
  literal,
  memberName,
  now,
  out,
  put,
  result,
  userId,
  withCustomName,
  withId,
  type Step,
  type Steps,
  type Value,
} from '../dsl';
import { recordId } from '../ids';
import { pages } from '../pageIds';
import type { Bodies } from '../processes';
import { runCode } from '../scripts';
import {
  askToTryAgain,
  captureValues,
  endWithAlert,
  hide,
  ifEmpty,
  modify,
  push,
  runScript,
  set,
  show,
  when,
} from '../steps';
import type { EntryVar } from '../types';

import { messagesToSend, takeBack } from './chat.script';
import { dark, light, markRead, ownOr, showMessages } from './messages';
import { enterChat, findChat } from './openChats.script';
import { notifyStaff } from './storeStaff';

const { empty, field, header, list, mark, title, waiting } = controls.chat;
const ORDER = input('id orden');
/** Empty in the chat with the store. */
const DRIVER = input('Repartidor id');

const emptyField = withId('func_jhgbQtVPrCt4dkDeLgWQbr', modify(field, 'value', ''));

interface Chat {
  /** The field of the order that contains the messages. */
  messages: string;
  ground: EntryVar;
  /** Shown if there is no picture. */
  icon: string;
  name: Value;
  readHeader: Step;
  notify: (text: Value) => Step;
}

const [keepOrder, atPress] = captureValues('order of a message', {
  order: ORDER,
  branch: input('Negocio id'),
  driver: DRIVER,
});

/** Tells the other app which chat to open when its user presses the push message. */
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
    notifyStaff({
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

export const openChat = withId(recordId('open chat'), inChat(open));

/** Runs steps for the chat with the driver, or with the store if there is no driver yet. */
function inChat(steps: (chat: Chat) => Steps) {
  return withCustomName('Si hay repartidor', ifEmpty(DRIVER, steps(withStore), steps(withDriver)));
}

function open({ messages, ground, icon, name, readHeader }: Chat): Steps {
  return [
    modify(mark, 'src.name', icon),
    modify(header, 'backgroundImage', ''),
    modify(title, 'text', name),
    readHeader,
    ...readForPage(
      controls.chat,
      withId(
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

/** Opens a chat. Hides the list first, because it may still contain another order's messages. */
export const showChat: Steps = [
  runCode(
    enterChat,
    {
      chats: appValue(CHATS),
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
  ...resetToLoading(controls.chat),
  openChat,
];

const SENT = 'enviado';
const UNSENT = 'no enviados';

/**
 * Empties the field at once, so that the shopper can type the next message. If it is empty right
 * after a message, this is the second tap of a double tap, which is ignored.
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
          as(
            'sent',
            runCode(messagesToSend, {
              text: out('text'),
              unsent: input(UNSENT),
              now,
              sender: userId,
            }),
          ),
          set(SENT, now),
          set(UNSENT),
          emptyField,
          inChat(send),
        ],
      },
    ),
  ),
];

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

/** Returns the text to the field, or shows it in an alert if another chat is open by now. */
function notSent() {
  const tellText = [endWithAlert('No pudimos enviar tu mensaje', out('text'))];
  const ifSameDriver = when(DRIVER, '==', atPress('driver'), giveBack(), tellText);
  return when(ORDER, '==', atPress('order'), [ifSameDriver], tellText);
}

/**
 * Puts unsent messages back into the field, before what was typed since. They are sorted by the
 * time of writing, because their errors may arrive in another order.
 */
function giveBack(): Steps {
  return [
    as(
      'back',
      runCode(takeBack, {
        unsent: input(UNSENT),
        sent: out('sent'),
        typed: control(field, 'value'),
      }),
    ),
    set(UNSENT, out('back', 'all')),
    modify(field, 'value', out('back', 'text')),
    askToTryAgain,
  ];
}

export const bodies: Bodies = {
  openChat: [
    runCode(
      findChat,
      {
        chats: appValue(CHATS),
        order: input('orden id'),
        driver: input('Repartidor id'),
        top: currentPage,
        page: pages.chat,
      },
      {
        // the open chat misses the message if its connection is dead: this read detects that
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
