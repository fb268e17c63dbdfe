import { getDataDB, setAppValue } from '../builtInFunctions';
import type { OrderMember } from '../checkout/orderRecord';
import { readForPage, resetToLoading } from '../components/pageData';
import { controls } from '../controlIds';
import {
  appValue,
  compute,
  control,
  currentPage,
  dbPath,
  input,
  result,
  withCustomName,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { recordId } from '../ids';
import { pages } from '../pageIds';
import type { Bodies } from '../processes';
import { runCode } from '../scripts';
import { hide, ifEmpty, modify, push, show } from '../steps';
import type { EntryVar } from '../types';

import { enterChat, findChat } from './chat.script';
import { dark, light, markRead, ownOr, showMessages } from './messages';

// Shoppers chat with two partners about an order: with the store and, once there is one, with the
// driver. All chats of all orders use the same page, so they share its list and its input field.

const { empty, field, header, list, mark, title, waiting } = controls.chat;

/** The field of an order that contains the messages of a chat. */
export type ChatField = Extract<OrderMember, `Chat ${string}`>;

export const ORDER = input('id orden');
/** The driver's id, which is empty in the chat with the store. */
export const DRIVER = input('Repartidor id');
/** App value: which chat is open, and what was typed in the others but not sent. */
const CHATS = 'chats abiertos';

/** Runs `driver` in the chat with the driver, and `store` in the chat with the store. */
export const byPartner = ({ store, driver }: Record<'store' | 'driver', Steps>) =>
  withCustomName('Si hay repartidor', ifEmpty(DRIVER, store, driver));

/** Reads the open chat. Also runs when the shopper presses the retry button. */
export const readChat = withId(
  recordId('open chat'),
  byPartner({ store: readStoreChat(), driver: readDriverChat() }),
);

/** Hides the list first, because it may still contain the messages of another chat. */
export const showChat: Steps = [
  switchTypedText(),
  hide(list),
  hide(empty),
  ...resetToLoading(controls.chat),
  readChat,
];

/** Saves the typed text for the previous chat, and shows the text that was typed in this chat. */
function switchTypedText() {
  return runCode(
    enterChat,
    { chats: appValue(CHATS), order: ORDER, driver: DRIVER, typed: control(field, 'value') },
    {
      same: [],
      other: [
        modify(field, 'value', result('text')),
        setAppValue({ key: CHATS, value: result('chats') }),
      ],
    },
  );
}

function readStoreChat(): Steps {
  return [
    ...showPartner('storefront', input('Nombre Negocio')),
    getDataDB(
      { pathOnDb: dbPath(['Solicitud', input('Negocio id')]) },
      {
        successProcess: [
          modify(title, 'text', result('Nombre negocio')),
          modify(header, 'backgroundImage', result('Logotipo')),
        ],
      },
    ),
    ...readMessages('Chat usuario restaurante', compute(ownOr(dark, light))),
  ];
}

function readDriverChat(): Steps {
  return [
    ...showPartner('local_shipping', 'Tu repartidor'),
    getDataDB(
      { pathOnDb: dbPath(['Pedidos', ORDER], ['Repartidor nombre']) },
      { successProcess: [modify(title, 'text', result())] },
    ),
    ...readMessages('Chat usuario repartidor', compute(ownOr(light, dark))),
  ];
}

/** Shows an icon and a general name until the partner's own data has loaded. */
function showPartner(icon: string, name: Value): Steps {
  return [
    modify(mark, 'src.name', icon),
    modify(header, 'backgroundImage', ''),
    modify(title, 'text', name),
  ];
}

function readMessages(messages: ChatField, background: EntryVar): Steps {
  return readForPage(
    controls.chat,
    withId(
      recordId(`read ${messages}`),
      getDataDB(
        { pathOnDb: dbPath(['Pedidos', ORDER], [messages]), isRealTime: true },
        {
          onNoData: [hide(waiting), show(empty), ...showMessages(background)],
          successProcess: [
            hide(waiting),
            hide(empty),
            ...showMessages(background),
            markRead(messages),
          ],
        },
      ),
    ),
  );
}

export const bodies: Bodies = {
  // runs when the shopper presses a push message about a chat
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
        // The open chat shows the message by itself, unless the connection is dead. This read makes
        // the app notice and replace a dead connection.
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
