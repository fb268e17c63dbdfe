import {
  bottomBar,
  button,
  icon,
  iconButton,
  list,
  pageStyle,
  pageTitle,
  pressedByEnter,
  text,
  view,
} from '../components/elements';
import { smallEmptyState } from '../components/emptyStates';
import { field } from '../components/field';
import { withStyle } from '../components/look';
import { failureView, waitingView } from '../components/pageData';
import { controls } from '../controlIds';
import { on, run } from '../dsl';
import { readChat, showChat } from '../orders/chat';
import { sendMessage, typedText } from '../orders/sendMessage';
import { pages } from '../pageIds';
import type { PageSource } from '../pageSource';
import { back, ifEmpty, modify } from '../steps';

const { chat } = controls;

/** Shows the store's picture or, if it has none, an icon. */
const avatar = view(
  {
    width: 40,
    height: 40,
    radius: 20,
    background: 'primary.500',
    align: 'center',
    justify: 'center',
    margin: [0, 12, 0, 4],
  },
  icon('storefront', { id: chat.mark, size: 22, color: 'white' }),
  view({ id: chat.header, absolute: { left: 0, top: 0 }, width: 40, height: 40, radius: 20 }),
);

/** Grows with its text. The list only uses `height` to estimate how many messages fit. */
const message = view(
  { id: chat.message, height: 72, heightAuto: true, padding: [0, 16, 12, 16] },
  view(
    { id: chat.row, width: '78%' },
    view(
      { id: chat.bubble, radius: 20, padding: [12, 16] },
      // limits the width: in browsers a long link would push the bubble off the page
      text('', { id: chat.text, color: 'white', maxWidth: 248 }),
      text('', {
        id: chat.time,
        size: 12,
        color: 'white',
        textAlign: 'right',
        margin: [4, 0, 0, 0],
      }),
    ),
  ),
);

/** Ignores Enter in the empty field, which keeps the focus after each message. */
const pressSend = ifEmpty(typedText, [], [modify(chat.send, 'triggeredEvent', 'onPress')]);

export const page: PageSource = {
  id: pages.chat,
  tag: 'page',
  label: 'Chat',
  avoidKeboard: true,
  style: pageStyle('black.50'),
  topNavigationBar: {
    tag: 'topNavBar',
    active: true,
    ...withStyle({
      width: '100%',
      height: 64,
      padding: [0, 4],
      align: 'center',
      background: 'white',
    }),
    controls: [
      iconButton('arrow_back', { events: [on('onPress', back())] }),
      avatar,
      pageTitle('', { id: chat.title, size: 18, numberOfLines: 1, maxWidth: '70%' }),
    ],
  },
  events: [on('onLoad', ...showChat)],
  controls: [
    waitingView(chat.waiting, 'chat', 'Buscando tus mensajes…'),
    failureView(chat.failed, [run(readChat)]),
    smallEmptyState('chat', 'Aún no hay mensajes', 'Escribe abajo lo que necesites.', {
      id: chat.empty,
      isHidden: true,
      padding: [96, 32, 0, 32],
    }),
    list({ id: chat.list, absolute: { left: 0, top: 0, right: 0, bottom: 84 } }, message),
    bottomBar(
      field({
        id: chat.field,
        hint: 'Escribe un mensaje',
        keyboardReturnKeyType: 'go',
        blurOnSubmit: true, // contrary to its name, keeps the focus for the next message
        events: [on('onSubmitEditing', pressSend)],
        width: '68%',
        radius: 26,
      }),
      button('Enviar', { ...pressedByEnter(chat.send, sendMessage), width: '29%' }),
    ),
  ],
};
