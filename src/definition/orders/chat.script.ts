/** Keeps the text that was typed in each chat, because all chats share one input field. */
interface Chats {
  shown: string;
  unsent: Record<string, string>;
}

interface Chat {
  order: string;
  driver: unknown;
  chats: Chats | undefined;
}

/** Identifies a chat by its order and its driver. The chat with the store has no driver. */
const chatKey = ({ order, driver }: Chat) => `${order} ${String(driver || '')}`;

/** Switches to a chat. `typed` is the text that the previous chat has left in the field. */
export function enterChat({ typed = '', ...chat }: Chat & { typed: string | undefined }) {
  const shown = chatKey(chat);
  const before = chat.chats ?? { shown: '', unsent: {} };
  if (before.shown === shown) return ['same'] as const;
  const unsent = { ...before.unsent, [before.shown]: typed };
  return ['other', { chats: { shown, unsent }, text: unsent[shown] ?? '' }] as const;
}

interface Message extends Chat {
  top: { id?: string } | undefined;
  page: string;
}

/** Tells whether the chat of a push message is open. An open chat shows new messages by itself. */
export const findChat = ({ top, page, ...chat }: Message) =>
  [top?.id === page && chat.chats?.shown === chatKey(chat) ? 'shown' : 'hidden'] as const;
