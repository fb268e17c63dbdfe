/** Which chat is on top, and what stands unsent in those beneath it: all chats share one field. */
interface OpenChats {
  shown?: string;
  unsent?: Record<string, string>;
}

interface Chat {
  order: string;
  driver: unknown;
  chats: OpenChats | undefined;
}

/** Without a driver it is the store's. */
const chatKey = ({ order, driver }: Chat) => `${order} ${String(driver || '')}`;

/** For a chat that comes to the top; one that was covered gets its text back. */
export function enterChat(chat: Chat) {
  const shown = chatKey(chat);
  const { [shown]: text, ...unsent } = chat.chats?.unsent ?? {};
  return [text === undefined ? 'opened' : 'uncovered', { chats: { shown, unsent }, text }] as const;
}

interface Message extends Chat {
  top: { id?: string } | undefined;
  page: string;
  /** What the field holds. */
  text: string | undefined;
}

/** The chat on top shows a message by itself: a second page of it would be one too many. */
export function coverChat({ top, page, text = '', ...chat }: Message) {
  const { shown = '', unsent } = chat.chats ?? {};
  if (top?.id !== page) return ['open', { chats: chat.chats }] as const;
  if (shown === chatKey(chat)) return ['stay'] as const;
  return ['open', { chats: { shown, unsent: { ...unsent, [shown]: text } } }] as const;
}
