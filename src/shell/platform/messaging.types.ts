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
  /** Messages to the old token arrive no more; the next one is another. */
  deleteToken(): Promise<void>;
  registerDeviceForRemoteMessages(): Promise<void>;
  /** While the app is seen; gives what ends the listening. */
  onMessage(handler: MessageHandler): () => void;
  setBackgroundMessageHandler(handler: (message: RemoteMessage) => Promise<unknown>): void;
}
