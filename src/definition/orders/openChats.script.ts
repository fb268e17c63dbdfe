/** Which chat is on top, and what stands unsent in the others: all chats share one field. */
interface Chats {
  shown: string;
  unsent: Record<string, string>;
}

interface Chat {
  order: string;
  driver: unknown;
  chats: Chats | undefined;
}

/** Without a driver it is the store's. */
const chatKey = ({ order, driver }: Chat) => `${order} ${String(driver || '')}`;

/** For a chat that comes to the top; `typed` is what the one before has left in the field. */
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

/** The chat on top shows a message by itself: a second page of it would be one too many. */
export const findChat = ({ top, page, ...chat }: Message) =>
  [top?.id === page && chat.chats?.shown === chatKey(chat) ? 'shown' : 'hidden'] as const;
