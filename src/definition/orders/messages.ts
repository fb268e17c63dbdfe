import {
  as,
  colour,
  compute,
  give,
  given,
  input,
  item,
  out,
  result,
  update,
  userId,
  type Value,
} from '../author';
import { controls } from '../controlIds';
import { forEach, globalFormatter, setDataDB } from '../kinds';
import { pages } from '../pageIds';
import { fillList, show, when } from '../steps';
import type { EntryVar } from '../types';

const { bubble, list, message, row, text, time } = controls.chat;

export const ownOr = (own: Value, other: Value) =>
  when(item('Sender'), '==', userId, [give(own)], [give(other)]);
export const light = colour('palette:primary:400');
export const dark = colour('palette:primary:700');

const side = compute(given('func_5hyT5FgcaGJMTJ4Ury4KFb', ownOr('flex-end', 'flex-start')));
const sentAt = compute(
  given(
    'func_7KbnZDm6pfWcnfxoba6Sii',
    globalFormatter(
      {
        originData: item('Time'),
        originType: 'date',
        originTypeDetail: 'x',
        targetType: 'date',
        targetTypeDetail: 'HH:mm',
      },
      { success: [given('func_3uLCvUoDCEdZkYsP92fHzm', give(result()))], error: [give('')] },
    ),
  ),
);

export const showMessages = (ground: EntryVar) =>
  fillList(
    result(),
    {
      page: pages.chat,
      list,
      orderBy: 'Time',
      reverse: true,
      inverted: true,
      controls: {
        [message]: { props: { 'style|alignItems': side } },
        [row]: { props: { 'style|alignItems': side } },
        [bubble]: { props: { 'style|background': ground } },
        [text]: { props: { text: item('Mensaje') } },
        [time]: { props: { text: sentAt } },
      },
    },
    [show(list)],
  );

/** Our own messages stay unread until the other side has seen them. */
export const markRead = (chat: string) =>
  as(
    'message',
    forEach(
      { collection: result() },
      {
        onIteration: [
          when(out('message', 'item.Sender'), '!=', userId, [
            when(out('message', 'item.Leido'), '==', false, [
              setDataDB({
                updates: update(
                  [
                    ['Pedidos', input('id orden')],
                    [chat, out('message', 'key')],
                  ],
                  { Leido: true },
                ),
              }),
            ]),
          ]),
        ],
      },
    ),
  );
