interface Message {
  Leido: boolean;
  /** Undefined if nothing was typed. */
  Mensaje?: string;
  Sender: string;
  Time: number;
}
/** The key of a message is the time at which it was written. */
type Messages = Record<string, Message>;

const timesOf = (messages: Messages) => Object.keys(messages).sort();
const textOfAll = (messages: Messages) =>
  timesOf(messages)
    .map((time) => messages[time]?.Mensaje)
    .join(' ');

interface Typed {
  text: string | undefined;
  /** Messages whose write has failed. Their texts are in the input field again. */
  unsent?: Messages;
  now: number;
  sender: string;
}

/**
 * Returns the messages to write. Messages whose write has failed keep their keys, so that a message
 * is not stored twice if its first write has arrived after all. Text typed since is added to the
 * last of these messages.
 */
export function messagesToSend({ text, unsent = {}, now, sender }: Typed): Messages {
  const before = textOfAll(unsent);
  const time = timesOf(unsent).pop() ?? '';
  const last = unsent[time];
  if (!last || !before || !text?.startsWith(before))
    return { [now]: { Leido: false, Mensaje: text, Sender: sender, Time: now } };
  const Mensaje = (last.Mensaje ?? '') + text.slice(before.length);
  return { ...unsent, [time]: { ...last, Mensaje } };
}

interface Failed {
  unsent?: Messages;
  /** The messages whose write has just failed. */
  sent: Messages;
  /** The current text of the input field. */
  typed: string | undefined;
}

/**
 * Returns all unsent messages and the new text of the input field: the texts of these messages,
 * followed by what the shopper has typed since.
 */
export function returnUnsent({ unsent = {}, sent, typed = '' }: Failed) {
  const before = textOfAll(unsent);
  const rest = typed.startsWith(before) ? typed.slice(before.length) : typed;
  const all = { ...unsent, ...sent };
  return { all, text: [textOfAll(all), rest.trim()].filter(Boolean).join(' ') };
}
