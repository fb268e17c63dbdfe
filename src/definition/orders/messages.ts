import { globalFormatter, setDataDB } from '../builtInFunctions';
import { controls } from '../controlIds';
import {
  colour,
  compute,
  input,
  item,
  last,
  result,
  returnValue,
  userId,
  withId,
  type Steps,
  type Value,
} from '../dsl';
import { pages } from '../pageIds';
import { runCode } from '../scripts';
import { fillList, runScript, set, show, when } from '../steps';
import type { EntryVar } from '../types';

import { readTimes } from './times.script';

const { bubble, list, message, row, text, time } = controls.chat;

export const ownOr = (own: Value, other: Value) =>
  when(item('Sender'), '==', userId, [returnValue(own)], [returnValue(other)]);
export const light = colour('palette:primary:400');
export const dark = colour('palette:primary:700');

const side = compute(withId('func_5hyT5FgcaGJMTJ4Ury4KFb', ownOr('flex-end', 'flex-start')));
const sentAt = compute(
  withId(
    'func_7KbnZDm6pfWcnfxoba6Sii',
    globalFormatter(
      {
        originData: item('Time'),
        originType: 'date',
        originTypeDetail: 'x',
        targetType: 'date',
        targetTypeDetail: 'HH:mm',
      },
      {
        success: [withId('func_3uLCvUoDCEdZkYsP92fHzm', returnValue(result()))],
        error: [returnValue('')],
      },
    ),
  ),
);

export const showMessages = (ground: EntryVar): Steps => [
  runCode(readTimes, { records: result(), time: 'Time' }),
  fillList(
    last(),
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
  ),
];

const MARKED = 'marcados';
/**
 * Marks the other side's messages as read. Each write triggers the realtime read again, so this
 * skips messages that are already being marked.
 */
export const markRead = (chat: string) =>
  runScript(
    `
const { messages, user, order, chat, marked = [] } = args;
const unread = Object.keys(messages).filter((key) => {
  const { Sender, Leido } = messages[key] || {};
  return Sender !== user && Leido === false && !marked.includes(key);
});
const read = unread.map((key) => ['Pedidos', order, chat, key, 'Leido', true]);
if (unread.length > 0) corvane.fn.callCallback('unread', { marked: marked.concat(unread), read });`,
    { messages: result(), user: userId, order: input('id orden'), chat, marked: input(MARKED) },
    { unread: [set(MARKED, result('marked')), setDataDB({ updates: result('read') })] },
  );
