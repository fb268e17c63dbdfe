import { buildSettings } from '@/shell/buildSettings';
import { buildListeners } from '@/shell/listeners';
import { shortId } from '@/shell/shortId';

import { MessagingPermission, type Messaging, type RemoteMessage } from './messaging.types';

export type { Messaging };

const TOKEN_KEY = 'messagingToken';
const RETRY_AFTER = 5_000;
/** Sent to the cloud, which then stops all messages to the token of this connection. */
const FORGET = 'forget';

/** Holds the token if `localStorage` is full. It is lost when the page closes. */
let tokenInMemory: string | undefined;

/** Returns this browser's token, which is stored so that messages still arrive after a reload. */
function ownToken() {
  const kept = localStorage.getItem(TOKEN_KEY) ?? tokenInMemory;
  if (kept) return kept;
  const fresh = shortId();
  try {
    localStorage.setItem(TOKEN_KEY, fresh);
  } catch {
    tokenInMemory = fresh;
  }
  return fresh;
}

const foreground = buildListeners<RemoteMessage>();
let background: ((message: RemoteMessage) => Promise<unknown>) | undefined;
let socket: WebSocket | undefined;
/** The token of this connection. Another tab may have stored a newer one. */
let token: string | undefined;

const deliver = (message: RemoteMessage) => {
  if (document.visibilityState === 'hidden') void background?.(message);
  else foreground.notify(message);
};

/** Only the local cloud can send messages to browsers, not a real Firebase project. */
const hasMessages = !!buildSettings.hosts.functions;

function connect() {
  if (socket || !hasMessages) return;
  const address = buildSettings.cloud.replace(/^http/, 'ws');
  token = ownToken();
  socket = new WebSocket(`${address}/push?token=${encodeURIComponent(token)}`);
  socket.onmessage = ({ data }) => deliver(JSON.parse(String(data)) as RemoteMessage);
  socket.onclose = () => {
    socket = undefined;
    setTimeout(connect, RETRY_AFTER);
  };
}

export const messaging: Messaging = {
  hasPermission: async () => MessagingPermission.AUTHORIZED,
  requestPermission: async () => MessagingPermission.AUTHORIZED,
  getToken: async () => (hasMessages ? ownToken() : ''),
  async deleteToken() {
    if (localStorage.getItem(TOKEN_KEY) === token) localStorage.removeItem(TOKEN_KEY);
    tokenInMemory = undefined;
    if (!socket) return;
    if (socket.readyState === WebSocket.OPEN) socket.send(FORGET);
    socket.onclose = null;
    socket.close();
    socket = undefined;
    connect(); // with a new token
  },
  registerDeviceForRemoteMessages: async () => {},
  onMessage(handler) {
    connect();
    return foreground.listen(handler);
  },
  setBackgroundMessageHandler(handler) {
    connect();
    background = handler;
  },
};
