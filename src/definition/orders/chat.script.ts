/** The open chat, and the unsent texts of the others: all chats share one input field. */
interface Chats {
  shown: string;
  unsent: Record<string, string>;
}

interface Chat {
  order: string;
  driver: unknown;
  chats: Chats | undefined;
}

/** Without a driver, this is the chat with the store. */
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

/** Whether the chat is open already. If so, it shows new messages by itself. */
export const findChat = ({ top, page, ...chat }: Message) =>
  [top?.id === page && chat.chats?.shown === chatKey(chat) ? 'shown' : 'hidden'] as const;
