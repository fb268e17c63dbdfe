export enum MessagingPermission {
  NOT_DETERMINED = -1,
  DENIED = 0,
  AUTHORIZED = 1,
  PROVISIONAL = 2,
  EPHEMERAL = 3,
}

export interface RemoteMessage {
  data?: Record<string, unknown>;
}

type MessageHandler = (message: RemoteMessage) => unknown;

/** Push messages from the project's cloud. */
export interface Messaging {
  hasPermission(): Promise<MessagingPermission>;
  requestPermission(): Promise<MessagingPermission>;
  getToken(): Promise<string>;
  /** Stops messages to the current token. `getToken` returns a new one afterwards. */
  deleteToken(): Promise<void>;
  registerDeviceForRemoteMessages(): Promise<void>;
  /** Only for messages in the foreground. Returns a function that removes the handler. */
  onMessage(handler: MessageHandler): () => void;
  setBackgroundMessageHandler(handler: (message: RemoteMessage) => Promise<unknown>): void;
}
